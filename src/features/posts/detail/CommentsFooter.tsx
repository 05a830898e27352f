import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

type CommentsFooterProps = {
  isLoading: boolean;
  hasMore: boolean;
  isEmpty: boolean;
  onLoadMore: () => void;
};

export function CommentsFooter({ isLoading, hasMore, isEmpty, onLoadMore }: CommentsFooterProps) {
  const { colors } = useTheme();
  if (isLoading) {
    return (
      <View style={styles.area}>
        <LateSpinner />
      </View>
    );
  }
  // This button also appears if the first comments failed to load.
  if (hasMore) {
    return (
      <TrackReport name="加载更多评论" event={TrackEventType.Click}>
        <PressableExt style={styles.area} onPress={onLoadMore}>
          <Text style={[styles.text, { color: colors.secondary }]}>加载更多</Text>
        </PressableExt>
      </TrackReport>
    );
  }
  if (!isEmpty) return null;
  return (
    <View style={styles.area}>
      <Text style={[styles.text, { color: colors.textTertiaryOnLight }]}>暂无评论</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 13, lineHeight: 18 },
});
