import { isVisibleTextContentItem } from '@/shared/chat/content-items';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { trimText } from '@/shared/util/text';

/** Whether the item's text or image address is empty. */
export function isBlankItem(item: ContentItem): boolean {
  const needsValue = isVisibleTextContentItem(item) || item.type === ContentItemType.Image;
  return needsValue && trimText(item.value) === '';
}
