import { StyleSheet, Text } from 'react-native';
import { getUgcModerationBadgeLabel, ModerationStatus } from '@/shared/social/moderation';
import { useTheme } from '@/ui/theme/useTheme';
import { ClickableInfoTooltip } from './ClickableInfoTooltip';

type UgcModerationBadgeProps = {
  status?: ModerationStatus | null;
  moderation_reason?: string | null;
};

/** Marks a post or comment that is under review or was rejected. */
export function UgcModerationBadge({ status, moderation_reason }: UgcModerationBadgeProps) {
  const { moderationPendingText, moderationRejectedText } = useTheme().colors;
  const label = getUgcModerationBadgeLabel(status);
  if (!label) return null;
  const isRejected = status === ModerationStatus.REJECTED;
  const color = isRejected ? moderationRejectedText : moderationPendingText;
  return (
    <>
      <Text style={[styles.badge, { color, backgroundColor: `${color}26` }]}>{label}</Text>
      {isRejected && moderation_reason ? (
        <ClickableInfoTooltip
          text={moderation_reason}
          placement="top"
          accessibilityLabel="查看拒审原因"
          iconSize={14}
          iconColor={color}
          triggerStyle={styles.reason}
        />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  badge: {
    flexShrink: 0,
    paddingHorizontal: 5,
    borderRadius: 4,
    fontSize: 10,
    lineHeight: 16,
    fontWeight: '700',
    overflow: 'hidden',
  },
  reason: { width: 16, height: 16 },
});
