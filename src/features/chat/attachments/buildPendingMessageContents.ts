import type { PendingAttachment } from '@/features/conversation/types';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';

/** Returns the images, followed by the typed text if there is any. */
export function buildPendingMessageContents({
  text,
  attachments,
}: {
  text: string;
  attachments: readonly PendingAttachment[];
}): ContentItem[] {
  const contents = attachments.map(({ content }) => content);
  const value = text.trim();
  return value === '' ? contents : [...contents, { type: ContentItemType.Text, value }];
}
