import { isVisibleTextContentItem } from '@/shared/chat/content-items';
import {
  CONTENT_ITEM_TYPE_META,
  type ContentItem,
  ContentItemType,
} from '@/shared/chat/message-content';
import { trimText } from '@/shared/util/text';

/** Whether the item's text or image address is empty, or this build doesn't know its type. */
export function isBlankItem(item: ContentItem): boolean {
  if (!Object.hasOwn(CONTENT_ITEM_TYPE_META, item.type)) return true;
  const needsValue = isVisibleTextContentItem(item) || item.type === ContentItemType.Image;
  return needsValue && trimText(item.value) === '';
}
