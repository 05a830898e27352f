import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { ChatMessage } from '@/shared/chat/message-list';
import { SCROLL_BUTTON_THRESHOLD, type ScrollButtons } from '@/ui/list/ScrollControls';
import { isInBottomZone, shouldScrollToEnd } from './autoScrollRules';
import type { ChatListHandle, ChatListPosition } from './ChatList';
import { useArrivedMessages } from './useArrivedMessages';

/** The first row of a new reply that the user should read from its beginning. */
export type SectionStart = { messageId: string; rowKey: string };

type AutoScrollOptions = {
  messages: readonly ChatMessage[];
  onAtBottomChange?: (isAtBottom: boolean) => void;
  sectionStart?: SectionStart | null;
};

/**
 * Scrolls a message list in the cases that `ChatList` doesn't handle: after sending, for new
 * messages while the user is near the end, to the beginning of a reply, and for the two scroll
 * buttons. Pass `listProps` to the `ChatList`.
 */
export function useMessageListAutoScroll({
  messages,
  onAtBottomChange,
  sectionStart = null,
}: AutoScrollOptions) {
  const list = useRef<ChatListHandle>(null);
  /** The position after the last scroll. Rows that grow later don't change it. */
  const lastPosition = useRef<ChatListPosition>({
    offset: 0,
    distanceFromEnd: 0,
    isFollowingEnd: true,
  });
  const hasUserScrolled = useRef(false);
  const [isAtBottom, setIsAtBottom] = useState(true);
  const [canScrollToTop, setCanScrollToTop] = useState(false);

  const show = (position: ChatListPosition) => {
    setIsAtBottom(isInBottomZone(position));
    setCanScrollToTop(position.offset > SCROLL_BUTTON_THRESHOLD);
  };
  const handleScroll = (position: ChatListPosition) => {
    // Resets the flag only when the list returns to its end, because a user who has just started to
    // scroll away is still near it.
    if (isInBottomZone(position) && !isInBottomZone(lastPosition.current)) {
      hasUserScrolled.current = false;
    }
    lastPosition.current = position;
    show(position);
  };

  const lastReported = useRef(true);
  useEffect(() => {
    if (lastReported.current === isAtBottom) return;
    lastReported.current = isAtBottom;
    onAtBottomChange?.(isAtBottom);
  }, [isAtBottom]);

  useArrivedMessages(messages, (arrived) => {
    if (!shouldScrollToEnd(arrived, lastPosition.current)) return;
    list.current?.scrollToEnd({ animated: false });
    setIsAtBottom(true);
  });

  /** Prevents a second scroll to the same reply after `sectionStart` was null in the meantime. */
  const lastSectionId = useRef<string>(undefined);
  useLayoutEffect(() => {
    if (!sectionStart || sectionStart.messageId === lastSectionId.current) return;
    lastSectionId.current = sectionStart.messageId;
    const isReadingElsewhere = hasUserScrolled.current && !isInBottomZone(lastPosition.current);
    if (isReadingElsewhere) return;
    hasUserScrolled.current = false;
    void list.current?.goTo(sectionStart.rowKey);
  }, [sectionStart?.messageId]);

  const buttons: ScrollButtons = {
    canScrollToTop,
    canScrollToBottom: !isAtBottom,
    scrollToTop: () => {
      hasUserScrolled.current = true;
      list.current?.scrollToStart();
    },
    scrollToBottom: (options) => list.current?.scrollToEnd(options),
  };
  return {
    ...buttons,
    isAtBottom,
    listProps: {
      ref: list,
      onScroll: handleScroll,
      onResize: show,
      onDrag: () => {
        hasUserScrolled.current = true;
      },
    },
  };
}
