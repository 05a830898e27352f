import { Platform, StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';

type MessageHistoryHeaderProps = {
  onLoadMoreHistory?: () => void;
  isLoadingMoreHistory?: boolean;
  hasNoMoreHistory?: boolean;
  color: string;
};

/** Stands above the oldest message. */
export function MessageHistoryHeader({
  onLoadMoreHistory,
  isLoadingMoreHistory = false,
  hasNoMoreHistory = false,
  color,
}: MessageHistoryHeaderProps) {
  if (hasNoMoreHistory) {
    return (
      <View style={styles.row}>
        <Text style={[styles.end, { color }]}>～ 已经到顶啦 ～</Text>
      </View>
    );
  }
  if (!onLoadMoreHistory) return null;
  return (
    <View style={styles.row}>
      <TrackReport name="加载更早消息" event={TrackEventType.Click}>
        <PressableExt
          style={styles.button}
          accessibilityRole="button"
          accessibilityLabel="加载更早消息"
          disabled={isLoadingMoreHistory}
          onPress={onLoadMoreHistory}
        >
          {!isLoadingMoreHistory && <Icon name="chevron-double-up" size={20} color={color} />}
          {/* A phone shows the spinner of its pull-down gesture. */}
          {isLoadingMoreHistory && Platform.OS === 'web' && <ActivityIndicatorExt color={color} />}
        </PressableExt>
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({
  end: { marginVertical: 12, fontSize: 12, lineHeight: 16 },
  row: { alignItems: 'center' },
  button: {
    minWidth: 88,
    height: 24,
    marginVertical: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
