import { StyleSheet, Text, View } from 'react-native';
import { HeaderBackButton } from '@/ui/chrome/HeaderBackButton';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { WORK_OVERVIEW_COLORS } from './colors';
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
        <Text style={styles.reason}>{reason}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  back: { alignSelf: 'flex-start', margin: 4 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: 48 },
  reason: { fontSize: 15, lineHeight: 22, color: WORK_OVERVIEW_COLORS.textSecondary },
});
