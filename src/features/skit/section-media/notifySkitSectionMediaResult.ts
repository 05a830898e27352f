import { SkitSectionMediaKind, SkitSectionMediaStatus } from '@/shared/chat/message-content';
import type { SkitMediaTaskResult } from '@/shared/chat/skit-records';
import { message as toast } from '@/ui/overlays/toast/message';

export function notifySkitSectionMediaResult({
  status,
  kind,
  error_message,
}: Pick<SkitMediaTaskResult, 'status' | 'kind' | 'error_message'>): void {
  switch (status) {
    case SkitSectionMediaStatus.Succeeded:
      toast.success(kind === SkitSectionMediaKind.Video ? '视频已生成' : '图片已生成');
      return;
    case SkitSectionMediaStatus.Failed:
      if (!error_message) throw new Error('生成失败但缺少 error_message');
      toast.error(error_message);
      return;
    default:
      throw new Error(`媒体任务未达终态: ${status}`);
  }
}
