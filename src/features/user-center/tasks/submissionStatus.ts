import { UserTaskSubmissionStatus } from '@/shared/energy/tasks';
import { CURRENT_THEME } from '@/ui/theme/theme';

const { colors } = CURRENT_THEME;
const TINT_ALPHA = '1F';

export const REJECTED_COLOR = colors.moderationRejectedText;

export function statusLabel(status: UserTaskSubmissionStatus): string {
  if (status === UserTaskSubmissionStatus.Approved) return '已通过';
  return status === UserTaskSubmissionStatus.Rejected ? '未通过' : '待审核';
}

export function statusTagStyles(status: UserTaskSubmissionStatus) {
  if (status === UserTaskSubmissionStatus.Approved) return tinted(colors.success);
  if (status === UserTaskSubmissionStatus.Rejected) return tinted(REJECTED_COLOR);
  return { color: colors.secondary, backgroundColor: colors.secondaryContainer };
}

function tinted(color: string) {
  return { color, backgroundColor: color + TINT_ALPHA };
}
