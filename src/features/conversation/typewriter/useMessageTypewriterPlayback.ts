import { useEffect, useEffectEvent, useState } from 'react';
import { onForegroundChange } from '@/platform/device/foreground';
import { isRecalledMessage } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { useTourStore } from '@/ui/overlays/tour/useTourStore';
import type { ContentPresentation, TypewriterTiming } from '../types';
import { buildLiveGroups, buildRestoreGroups, getGroupKey, getSegmentContentIndex } from './groups';
import type { TypewriterGroup } from './queue';
import { useTypewriterQueue } from './useTypewriterQueue';
import { shouldSuppressTypewriterForegroundRestore } from './videoSession';

type MessageTypewriterInput = {
  /** Oldest first. */
  messages: readonly ChatMessage[];
  sessionId: string;
  enabled?: boolean;
  isLoadingMoreHistory?: boolean;
  /** Set only while a story has no messages after its opening, which is then typed in full. */
  firstMessageAt?: number | null;
  enableForegroundRestore?: boolean;
  timing?: TypewriterTiming;
};

const getMessageId = ({ content }: ChatMessage) => content.messageId;
const isOwn = ({ displayRole }: ChatMessage) => displayRole === 'from';

/** Types out incoming messages one after another, and reports how to show each content item. */
export function useMessageTypewriterPlayback({
  messages,
  sessionId,
  enabled = true,
  isLoadingMoreHistory = false,
  firstMessageAt,
  enableForegroundRestore = true,
  timing,
}: MessageTypewriterInput) {
  // An open tour covers the messages, so typing waits until the tour is closed.
  const isTourOpen = useTourStore(({ tour }) => tour !== null);
  const buildInitialGroups = () => (enabled ? buildRestoreGroups(messages, firstMessageAt) : []);
  const { groups, activeSegmentKey, enqueue, finishSegment, skipGroup, completeAll, reset } =
    useTypewriterQueue({ initialGroups: buildInitialGroups() });
  const [known, setKnown] = useState(() => ({
    sessionId,
    ids: new Set(messages.map(getMessageId)),
  }));

  // Runs during rendering. In an effect, a new text would flash in full before it is typed.
  const isNew = (message: ChatMessage) => !known.ids.has(getMessageId(message));
  if (known.sessionId !== sessionId) {
    setKnown({ sessionId, ids: new Set(messages.map(getMessageId)) });
    reset();
    enqueue(buildInitialGroups());
  } else {
    const canType = enabled && !isLoadingMoreHistory;
    // Ignores older messages. If another page covers the list, they may arrive here only after
    // `isLoadingMoreHistory` is false again.
    const newest = messages.slice(messages.findIndex((message) => !isNew(message)) + 1);
    const arrived = canType ? newest.filter(isNew) : [];
    const isRemoved = ({ key }: TypewriterGroup) =>
      !messages.some(
        (message) => getGroupKey(message) === key && !isRecalledMessage(message.content),
      );
    const isInterrupted = !enabled || arrived.some(isOwn) || groups.some(isRemoved);

    if (isInterrupted && groups.length > 0) reset();
    if (messages.some(isNew)) {
      setKnown({ sessionId, ids: new Set([...known.ids, ...messages.map(getMessageId)]) });
      enqueue(buildLiveGroups(arrived));
    }
  }

  const retypeLastReply = useEffectEvent(() => {
    if (!enabled || !enableForegroundRestore || shouldSuppressTypewriterForegroundRestore()) return;
    reset();
    enqueue(buildRestoreGroups(messages));
  });
  useEffect(() => onForegroundChange((isForeground) => isForeground && retypeLastReply()), []);

  const isMessagePlaying = (message: ChatMessage) => groups[0]?.key === getGroupKey(message);

  const getContentPresentation = (
    message: ChatMessage,
    contentIndex: number,
  ): ContentPresentation => {
    if (!groups.some(({ key }) => key === getGroupKey(message))) return { state: 'complete' };
    if (!activeSegmentKey || !isMessagePlaying(message)) return { state: 'hidden' };
    const typedIndex = getSegmentContentIndex(activeSegmentKey);
    if (contentIndex !== typedIndex || isTourOpen) {
      return { state: contentIndex < typedIndex ? 'complete' : 'hidden' };
    }
    const onComplete = () => finishSegment(activeSegmentKey);
    return {
      state: 'typing',
      playback: { key: activeSegmentKey, active: true, onComplete, timing },
    };
  };

  return {
    getContentPresentation,
    isMessagePlaying,
    /** Shows the whole message at once instead of typing it. */
    skipMessage: (message: ChatMessage) => skipGroup(getGroupKey(message)),
    completeAll,
  };
}
