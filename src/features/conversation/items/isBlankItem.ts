import { isVisibleTextContentItem } from '@/shared/chat/content-items';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { trimText } from '@/shared/util/text';

/**
 * Whether the item renders nothing, like a text without words or an image that was never chosen.
 * Such an item gets no row, because the gap would be visible.
 */
export function isBlankItem(item: ContentItem): boolean {
  const needsValue = isVisibleTextContentItem(item) || item.type === ContentItemType.Image;
  return needsValue && trimText(item.value) === '';
}
