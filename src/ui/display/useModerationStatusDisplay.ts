import { getUgcModerationBadgeLabel, ModerationStatus } from '@/shared/social/moderation';
import { useTheme } from '@/ui/theme/useTheme';

type ModerationStatusDisplay = { moderationText?: string; moderationColor?: string };

/** Returns the status text and colour of a post or comment that is under review or was rejected. */
export function useModerationStatusDisplay(
  status?: ModerationStatus | null,
  { rejectedReason }: { rejectedReason?: string | null } = {},
): ModerationStatusDisplay {
  const { colors } = useTheme();
  const label = getUgcModerationBadgeLabel(status);
  if (!label) return {};
  if (status !== ModerationStatus.REJECTED) {
    return { moderationText: label, moderationColor: colors.moderationPendingText };
  }
  return {
    moderationText: rejectedReason ? `${label}：${rejectedReason}` : label,
    moderationColor: colors.moderationRejectedText,
  };
}
