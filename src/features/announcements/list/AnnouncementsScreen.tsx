import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import type { AnnouncementRecord } from '@/shared/social/announcement-record';
import { PageOpening } from '@/ui/chrome/PageOpening';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { EmptyState } from '@/ui/display/EmptyState';
import { TapToReload } from '@/ui/display/TapToReload';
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
        ListEmptyComponent={isError ? <TapToReload onReload={refetch} /> : EMPTY_LIST}
        style={styles.list}
      />
    </View>
  );
}

function showAnnouncement(item: AnnouncementRecord): void {
  useAnnouncementModalStore.getState().show([item]);
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#EDEDED' },
  list: { flex: 1 },
});

const EMPTY_LIST = <EmptyState icon="bullhorn-outline" text="暂无官方公告" />;
