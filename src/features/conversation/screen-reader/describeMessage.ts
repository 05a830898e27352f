import {
  CONTENT_ITEM_TYPE_META,
  type ContentItem,
  ContentItemType,
  getContentItems,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { trimText } from '@/shared/util/text';
import { isBlankItem } from '../items/isBlankItem';
import { resolveItemCopyPayload } from '../menu/copyPayload';

/**
 * Returns a message as text for screen readers. Names a speaker only once for several items in a
 * row. Without `speaker`, as in stories, the names come from the items.
 */
export function describeMessage({ content }: ChatMessage, speaker?: string): string {
  let previousName = '';
  const lines = getContentItems(content).flatMap((item) => {
    const words = describeItem(item);
    if (!words) return [];
    const name =
      item.type === ContentItemType.Narrator
        ? CONTENT_ITEM_TYPE_META.narrator.label
        : speaker || trimText(item.character);
    const line = name && name !== previousName ? `${name}：${words}` : words;
    previousName = name;
    return [line];
  });
  return lines.join('\n');
}

function describeItem(item: ContentItem): string {
  // The copied text of a video is its URL, which shouldn't be read out and may be malformed.
  const copied = item.type === ContentItemType.Video ? null : resolveItemCopyPayload(item);
  if (copied?.kind === 'text') return copied.text;
  const isSilent = isBlankItem(item) || item.type === ContentItemType.UserCommand;
  return isSilent ? '' : CONTENT_ITEM_TYPE_META[item.type].label;
}
