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
  /** As shown, oldest first. */
  messages: readonly ChatMessage[];
  sessionId: string;
  enabled?: boolean;
  isLoadingMoreHistory?: boolean;
  /** Given while a story consists of its opening alone, which is then typed as a whole. */
  firstMessageAt?: number | null;
  enableForegroundRestore?: boolean;
  timing?: TypewriterTiming;
};

const getMessageId = ({ content }: ChatMessage) => content.messageId;
const isOwn = ({ displayRole }: ChatMessage) => displayRole === 'from';

/** Types incoming messages one after another, and tells how each of their items shows meanwhile. */
export function useMessageTypewriterPlayback({
  messages,
  sessionId,
  enabled = true,
  isLoadingMoreHistory = false,
  firstMessageAt,
  enableForegroundRestore = true,
  timing,
}: MessageTypewriterInput) {
  // Behind its shade nobody would read along.
  const isTourOpen = useTourStore(({ tour }) => tour !== null);
  const buildOpeningGroups = () => (enabled ? buildRestoreGroups(messages, firstMessageAt) : []);
  const { groups, activeSegmentKey, enqueue, finishSegment, skipGroup, completeAll, reset } =
    useTypewriterQueue({ initialGroups: buildOpeningGroups() });
  const [known, setKnown] = useState(() => ({
    sessionId,
    ids: new Set(messages.map(getMessageId)),
  }));

  // While drawing, not after it: else a new text would flash up as a whole before it is typed.
  const isNew = (message: ChatMessage) => !known.ids.has(getMessageId(message));
  if (known.sessionId !== sessionId) {
    setKnown({ sessionId, ids: new Set(messages.map(getMessageId)) });
    reset();
    enqueue(buildOpeningGroups());
  } else {
    const canType = enabled && !isLoadingMoreHistory;
    // A covered list may get its older messages after they have been loaded.
    const newest = messages.slice(messages.findIndex((message) => !isNew(message)) + 1);
    const arrived = canType ? newest.filter(isNew) : [];
    const isGone = ({ key }: TypewriterGroup) =>
      !messages.some(
        (message) => getGroupKey(message) === key && !isRecalledMessage(message.content),
      );
    const isInterrupted = !enabled || arrived.some(isOwn) || groups.some(isGone);

    if (isInterrupted && groups.length > 0) reset();
    if (messages.some(isNew)) {
      setKnown({ sessionId, ids: new Set([...known.ids, ...messages.map(getMessageId)]) });
      enqueue(buildLiveGroups(arrived));
    }
  }

  const typeAgain = useEffectEvent(() => {
    if (!enabled || !enableForegroundRestore || shouldSuppressTypewriterForegroundRestore()) return;
    reset();
    enqueue(buildRestoreGroups(messages));
  });
  useEffect(() => onForegroundChange((isForeground) => isForeground && typeAgain()), []);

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
    /** Shows the message as a whole; the next one takes its turn. */
    skipMessage: (message: ChatMessage) => skipGroup(getGroupKey(message)),
    completeAll,
  };
}
