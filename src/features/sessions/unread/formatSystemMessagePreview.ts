import { trimText } from '@/shared/util/text';

export function formatSystemMessagePreview({
  title,
  content,
}: {
  title?: string | null;
  content?: string | null;
}): string {
  const parts = [trimText(title), trimText(content).replace(/\s+/g, ' ')];
  return parts.filter(Boolean).join(' · ') || '暂无系统通知';
}
