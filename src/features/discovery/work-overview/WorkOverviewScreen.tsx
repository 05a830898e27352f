import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HeaderBackButton } from '@/ui/chrome/HeaderBackButton';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { EmptyState } from '@/ui/display/EmptyState';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { useWorkOverview } from './useWorkOverview';
import { WorkPage } from './WorkPage';

export function WorkOverviewScreen({
  searchParams: { userId, tab },
}: {
  searchParams: { userId?: string; tab?: string };
}) {
  const { work, isLoading, hasFailed, reload } = useWorkOverview(userId);
  if (!userId) return <NoWork>{emptyNote('缺少作品参数')}</NoWork>;
  if (work) return <WorkPage key={userId} userId={userId} work={work} tabParam={tab} />;
  if (isLoading) return <PageLoading loading />;
  return (
    <NoWork>
      {hasFailed ? <LoadFailure onRetry={reload} /> : emptyNote('作品已不存在或暂时无法访问')}
    </NoWork>
  );
}

const emptyNote = (text: string) => <EmptyState icon="book-off-outline" text={text} />;

function NoWork({ children }: { children: ReactNode }) {
  return (
    <View style={styles.page}>
      <HeaderBackButton containerStyle={styles.back} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  back: { alignSelf: 'flex-start', margin: 4 },
});
