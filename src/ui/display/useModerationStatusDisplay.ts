import { getUgcModerationBadgeLabel, ModerationStatus } from '@/shared/social/moderation';
import { useTheme } from '@/ui/theme/useTheme';

type ModerationStatusDisplay = { moderationText?: string; moderationColor?: string };

/** The status line of a post or comment; nothing for one that everybody can see. */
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
