import { StyleSheet, View } from 'react-native';
import { HeaderBackButton } from '@/ui/chrome/HeaderBackButton';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { EmptyState } from '@/ui/display/EmptyState';
import { useWorkOverview } from './useWorkOverview';
import { WorkPage } from './WorkPage';

export function WorkOverviewScreen({
  searchParams: { userId, tab },
}: {
  searchParams: { userId?: string; tab?: string };
}) {
  const { work, isLoading } = useWorkOverview(userId);
  if (!userId) return <NoWork reason="缺少作品参数" />;
  if (work) return <WorkPage key={userId} userId={userId} work={work} tabParam={tab} />;
  return isLoading ? <PageLoading loading /> : <NoWork reason="作品已不存在或暂时无法访问" />;
}

function NoWork({ reason }: { reason: string }) {
  return (
    <View style={styles.page}>
      <HeaderBackButton containerStyle={styles.back} />
      <View style={styles.middle}>
        <EmptyState icon="book-off-outline" text={reason} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  back: { alignSelf: 'flex-start', margin: 4 },
  middle: { flex: 1, justifyContent: 'center', paddingBottom: 48 },
});
