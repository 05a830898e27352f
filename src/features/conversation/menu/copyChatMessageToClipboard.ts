import { copyPicture, copyText } from '@/platform/device/clipboard';
import type { ChatMessage } from '@/shared/chat/message-list';
import { UrlMaker } from '@/shared/media/url-maker';
import type { BubblePart } from '../types';
import { resolveChatMessageCopyPayload } from './copyPayload';

export type CopyResultKind = 'text' | 'image' | 'image_url_fallback';

export class NothingToCopyError extends Error {
  override readonly message = '无可复制内容';
}

/** Copies a message or one of its items. An image that can't be copied is replaced by its URL. */
export async function copyChatMessageToClipboard({
  message,
  bubblePart,
}: {
  message: ChatMessage;
  bubblePart?: BubblePart;
}): Promise<CopyResultKind> {
  const payload = resolveChatMessageCopyPayload(message, bubblePart);
  if (!payload) throw new NothingToCopyError();
  if (payload.kind === 'text') {
    await copyText(payload.text);
    return 'text';
  }

  const address = UrlMaker.asset(payload.uri);
  try {
    await copyPicture(address);
    return 'image';
  } catch (error) {
    console.warn('[clipboard]', error);
    await copyText(address);
    return 'image_url_fallback';
  }
}
