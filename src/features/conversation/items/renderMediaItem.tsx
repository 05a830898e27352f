import type { ReactNode } from 'react';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { BubbleImage } from './BubbleImage';
import { BubbleLocation } from './BubbleLocation';
import { BubbleSticker } from './BubbleSticker';
import { BubbleTransfer } from './BubbleTransfer';
import { BubbleVideo } from './BubbleVideo';

/** Items that look the same in chats and stories. */
type MediaItem = Exclude<ContentItem, { type: 'narrator' | 'text' | 'user-command' | 'audio' }>;

export function renderMediaItem(item: MediaItem, message: ChatMessage | undefined): ReactNode {
  switch (item.type) {
    case ContentItemType.Image:
      return <BubbleImage uri={item.value} />;
    case ContentItemType.Sticker:
      return <BubbleSticker sourceUrl={item.$sourceUrl} />;
    case ContentItemType.Video:
      return <BubbleVideo uri={item.value} />;
    case ContentItemType.Transfer:
      return <BubbleTransfer value={item.value} transferTime={message?.content.datetime} />;
    case ContentItemType.Location:
      return <BubbleLocation value={item.value} />;
    default:
      item satisfies never; // a newer server may send other types
      return null;
  }
}
