import { isVisibleTextContentItem } from '@/shared/chat/content-items';
import type { ContentItem } from '@/shared/chat/message-content';
import { trimText } from '@/shared/util/text';

/** A line without words draws nothing, and gets no row either: its gap would show. */
export function isBlankLine(item: ContentItem): boolean {
  return isVisibleTextContentItem(item) && trimText(item.value) === '';
}
