import { StyleSheet, Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { formatBadgeCount } from '@/ui/display/formatBadgeCount';
import { CURRENT_THEME } from '@/ui/theme/theme';

type NewMessagesButtonProps = { count: number; onPress: () => void };

/** Tells a reader of older messages what has come in below. */
export function NewMessagesButton({ count, onPress }: NewMessagesButtonProps) {
  if (count === 0) return null;
  return (
    <TrackReport name="查看新消息" event={TrackEventType.Click}>
      <PressableExt
        style={styles.button}
        accessibilityRole="button"
        dismissKeyboard={false}
        onPress={onPress}
      >
        <Icon name="chevron-double-down" size={16} color={CURRENT_THEME.colors.primary} />
        <Text style={styles.text}>{formatBadgeCount(count)}条新消息</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    // Beside the button of the suggested replies.
    right: 56,
    bottom: 16,
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 10,
    paddingRight: 14,
    borderRadius: 18,
    backgroundColor: '#FFFFFF',
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.14)',
  },
  text: { fontSize: 14, lineHeight: 20, color: CURRENT_THEME.colors.primary },
});
