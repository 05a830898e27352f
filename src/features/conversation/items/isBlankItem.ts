import { isVisibleTextContentItem } from '@/shared/chat/content-items';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { trimText } from '@/shared/util/text';

/**
 * A line without words and a picture that was never chosen draw nothing, and get no row either: the
 * gap would show.
 */
export function isBlankItem(item: ContentItem): boolean {
  const needsValue = isVisibleTextContentItem(item) || item.type === ContentItemType.Image;
  return needsValue && trimText(item.value) === '';
}
