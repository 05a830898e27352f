import { useQuery } from '@tanstack/react-query';
import { StyleSheet, Text, View } from 'react-native';
import type { AnnouncementRecord } from '@/shared/social/announcement-record';
import { PageOpening } from '@/ui/chrome/PageOpening';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { PressableExt } from '@/ui/controls/PressableExt';
import { EmptyState } from '@/ui/display/EmptyState';
import { FlatListExt } from '@/ui/list/FlatListExt';
import { apiAnnouncementsGetActiveList } from '../api';
import { useAnnouncementModalStore } from '../useAnnouncementModalStore';
import { AnnouncementListItem } from './AnnouncementListItem';

const TITLE = '官方公告';

export function AnnouncementsScreen() {
  const { data, isFetching, isError, refetch } = useQuery({
    queryKey: ['announcements'],
    queryFn: apiAnnouncementsGetActiveList,
  });
  const items = data?.items ?? [];
  if (isFetching && items.length === 0) return <PageOpening title={TITLE} loadingTip="加载中…" />;
  return (
    <View style={styles.page}>
      <ScreenHeader title={TITLE} />
      <FlatListExt
        data={items}
        keyExtractor={(item) => item.announcement_id}
        renderItem={({ item }) => <AnnouncementListItem item={item} onPress={showAnnouncement} />}
        ListEmptyComponent={isError ? <LoadFailure onRetry={() => void refetch()} /> : NO_NEWS}
        style={styles.list}
      />
    </View>
  );
}

function showAnnouncement(item: AnnouncementRecord): void {
  useAnnouncementModalStore.getState().show([item]);
}

function LoadFailure({ onRetry }: { onRetry: () => void }) {
  return (
    <PressableExt accessibilityRole="button" onPress={onRetry} style={styles.empty}>
      <Text style={styles.emptyText}>加载失败，点此重试</Text>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#EDEDED' },
  list: { flex: 1 },
  // Together with the line's own padding 48 below the head.
  empty: { alignSelf: 'center', marginTop: 36, paddingVertical: 12, paddingHorizontal: 16 },
  emptyText: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: '#888888' },
});

const NO_NEWS = <EmptyState icon="bullhorn-outline" text="暂无官方公告" />;
