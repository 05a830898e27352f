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
  /** Keeps the text readable on a background image. */
  backgroundColor?: string;
};

/** A button that loads earlier messages, or a note that the start of the chat is reached. */
export function MessageHistoryHeader({
  onLoadMoreHistory,
  isLoadingMoreHistory = false,
  hasNoMoreHistory = false,
  color,
  backgroundColor,
}: MessageHistoryHeaderProps) {
  if (hasNoMoreHistory) {
    return (
      <View style={styles.row}>
        <Text style={[styles.end, { color, backgroundColor }]}>～ 已经到顶啦 ～</Text>
      </View>
    );
  }
  if (!onLoadMoreHistory) return null;
  return (
    <View style={styles.row}>
      <TrackReport name="加载更早消息" event={TrackEventType.Click}>
        <PressableExt
          style={[styles.button, { backgroundColor }]}
          accessibilityLabel="加载更早消息"
          disabled={isLoadingMoreHistory}
          onPress={onLoadMoreHistory}
        >
          {!isLoadingMoreHistory && <Icon name="chevron-double-up" size={20} color={color} />}
          {/* Phones show the spinner of the pull-down gesture instead. */}
          {isLoadingMoreHistory && Platform.OS === 'web' && <ActivityIndicatorExt color={color} />}
        </PressableExt>
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({
  end: {
    overflow: 'hidden',
    marginVertical: 12,
    paddingHorizontal: 8,
    borderRadius: 4,
    fontSize: 12,
    lineHeight: 16,
  },
  row: { alignItems: 'center' },
  button: {
    minWidth: 88,
    height: 24,
    marginVertical: 2,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
