import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { trimText } from '@/shared/util/text';

const WORDED_TYPES: readonly ContentItemType[] = [
  ContentItemType.Narrator,
  ContentItemType.UserCommand,
  ContentItemType.Text,
  ContentItemType.Audio,
];

/** A line without words draws nothing, and gets no row either: its gap would show. */
export function isBlankLine({ type, value }: ContentItem): boolean {
  return WORDED_TYPES.includes(type) && trimText(value) === '';
}
