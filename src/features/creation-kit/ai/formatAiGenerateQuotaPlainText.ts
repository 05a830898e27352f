import { AiGenerateMediaKind } from '@/shared/energy/billing';
import type { AiGenerateQuotaEntry } from '@/shared/generation/quota';

const VERBS: Record<AiGenerateMediaKind, string> = {
  [AiGenerateMediaKind.Text]: '扩写',
  [AiGenerateMediaKind.Character]: '生成',
  [AiGenerateMediaKind.Skit]: '生成',
  [AiGenerateMediaKind.Image]: '生图',
  [AiGenerateMediaKind.Video]: '生视频',
};

export function formatAiGenerateQuotaPlainText(
  entry: AiGenerateQuotaEntry | null | undefined,
  kind?: AiGenerateMediaKind,
): string {
  if (entry === undefined) return '加载配额中…';
  if (!entry) return '配额加载失败';
  const verb = kind ? VERBS[kind] : '';
  return entry.can_use_free
    ? `${verb}本月免费剩余${entry.remaining}次`
    : `${verb}本月免费次数已用完`;
}
