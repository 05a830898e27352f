import { type ContentItem, ContentItemType, getContentItems } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { UrlMaker } from '@/shared/media/url-maker';
import { trimText } from '@/shared/util/text';
import type { BubblePart } from '../types';

export type CopyPayload = { kind: 'text'; text: string } | { kind: 'image'; uri: string };

function textPayload(text: string): CopyPayload | null {
  return text ? { kind: 'text', text } : null;
}

function imagePayload(uri: string): CopyPayload | null {
  return uri ? { kind: 'image', uri } : null;
}

export function resolveItemCopyPayload(item: ContentItem): CopyPayload | null {
  switch (item.type) {
    case ContentItemType.Text:
    case ContentItemType.Narrator:
      return textPayload(trimText(item.value));
    case ContentItemType.Image:
      return imagePayload(trimText(item.value));
    case ContentItemType.Sticker:
      return imagePayload(trimText(item.$sourceUrl));
    case ContentItemType.Video:
      return textPayload(UrlMaker.asset(trimText(item.value)));
    case ContentItemType.Audio: {
      const transcript = trimText(item.value);
      return textPayload(transcript && `[语音] ${transcript}`);
    }
    case ContentItemType.Transfer: {
      const remark = trimText(item.value?.remark);
      return textPayload(`转账 ¥${item.value?.amount ?? 0}${remark && `（${remark}）`}`);
    }
    case ContentItemType.Location: {
      const place = `[位置] ${trimText(item.value?.place) || '位置'}`;
      return textPayload(`${place}\n${trimText(item.value?.address)}`.trim());
    }
    case ContentItemType.UserCommand:
      return null;
    default:
      item satisfies never; // a newer server may send other types
      return null;
  }
}

/** Returns the content for the clipboard, or null if there is nothing to copy. */
export function resolveChatMessageCopyPayload(
  { content }: ChatMessage,
  bubblePart?: BubblePart,
): CopyPayload | null {
  const contents = getContentItems(content);
  const pressedItem = bubblePart && contents[bubblePart.index];
  const item = pressedItem ?? (contents.length === 1 ? contents[0] : undefined);
  if (item) return resolveItemCopyPayload(item);

  const payloads = contents.map(resolveItemCopyPayload).filter((payload) => payload !== null);
  const lines = payloads.map((payload) =>
    payload.kind === 'text' ? payload.text : UrlMaker.asset(payload.uri),
  );
  return textPayload(lines.join('\n').trim());
}
