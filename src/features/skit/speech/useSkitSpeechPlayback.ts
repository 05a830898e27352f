import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  getSkitSpeechJobId,
  type SkitSpeechTarget,
} from '@/features/conversation/story-skin/skitSpeech';
import { useFullScreenVideo } from '@/features/media/video/useFullScreenVideo';
import { SpeechPlayback } from '@/features/voice/playback/SpeechPlayback';
import { onEarphonesDisconnect } from '@/platform/device/earphones';
import { keepScreenOn } from '@/platform/device/keepScreenOn';
import { showFailure } from '@/platform/server/showFailure';
import { UserHabit } from '@/platform/user/habit/UserHabit';
import { useUserHabit } from '@/platform/user/habit/useUserHabit';
import type { ContentItem } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { SkitManifest } from '@/shared/chat/session-info';
import { normalizeSpeechDurationSec } from '@/shared/speech/voice-material';
import { FN_NOOP } from '@/shared/util/timing';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import { useNewest } from '@/ui/hooks/useNewest';
import { createChatMessageSpeechSource } from './createChatMessageSpeechSource';
import { type ActiveSpeechJob, SequentialAudioQueue } from './SequentialAudioQueue';
import { isPlayableLine, listStoryLines } from './skitSpeechLines';

type SkitSpeechJob = {
  jobId: string;
  play: (options: { onStarted: () => void }) => Promise<void>;
  onError?: (error: unknown) => void;
};

type SkitSpeechOptions = {
  /** Oldest first. */
  messages: readonly ChatMessage[];
  sessionId: string;
  manifest: SkitManifest | undefined;
  isLoadingMoreHistory?: boolean;
  /** True until the latest messages have loaded, even if rows from an earlier visit are shown. */
  isRestoring?: boolean;
};

/** Reads the lines of a story aloud, when they are tapped or, with autoplay, as they arrive. */
export function useSkitSpeechPlayback({
  messages,
  sessionId,
  manifest,
  isLoadingMoreHistory = false,
  isRestoring = false,
}: SkitSpeechOptions) {
  const { speechAutoplayEnabled: autoplayEnabled, setSpeechAutoplayEnabled } = useUserHabit();
  const isVideoOpen = useFullScreenVideo(({ visible }) => visible);
  const isInFront = useFocusedForeground() && !isVideoOpen;
  const [activeJob, setActiveJob] = useState<ActiveSpeechJob | null>(null);
  const [durationByJobId, setDurationByJobId] = useState<ReadonlyMap<string, number>>(new Map());
  const [queue] = useState(
    () =>
      new SequentialAudioQueue<SkitSpeechJob>(
        { play: (job, onStarted) => job.play({ onStarted }), stop: SpeechPlayback.stop },
        setActiveJob,
      ),
  );
  /** The lines that have been shown. Only lines after them count as new. */
  const seenJobIds = useRef(new Set<string>());
  const shownSessionId = useRef<string>(undefined);

  const makeJob = (
    { message, contentIndex }: Omit<SkitSpeechTarget, 'item'>,
    onError?: SkitSpeechJob['onError'],
  ): SkitSpeechJob => {
    const jobId = getSkitSpeechJobId(message, contentIndex);
    const messageId = String(message.messageIdFromDb);
    const onEnded = (playedMs: number) => {
      const seconds = normalizeSpeechDurationSec(playedMs);
      if (seconds) setDurationByJobId((known) => new Map(known).set(jobId, seconds));
    };
    const play: SkitSpeechJob['play'] = ({ onStarted }) =>
      SpeechPlayback.playCustom({
        customSource: createChatMessageSpeechSource({ messageId, contentIndex }),
        onStarted,
        onEnded,
      });
    return { jobId, play, onError };
  };

  const isReading = activeJob !== null;
  // The speech would stop when the screen turns off.
  useEffect(() => (isReading ? keepScreenOn() : undefined), [isReading]);
  useEffect(() => () => queue.clear(), [sessionId]);
  const handleEarphonesDisconnect = useEffectEvent(() => {
    queue.clear();
    if (!autoplayEnabled) return;
    // Otherwise, the loudspeaker would play the next reply. Autoplay stays off even if the setting
    // can't be saved.
    const off = { speech_autoplay_enabled: false };
    UserHabit.applyConfirmedPartial(off);
    UserHabit.savePartial(off).catch(FN_NOOP);
  });
  useEffect(() => onEarphonesDisconnect(() => handleEarphonesDisconnect()), []);
  useEffect(() => {
    if (!isInFront) queue.clear();
  }, [isInFront]);
  useEffect(() => {
    const storyLines = listStoryLines(messages);
    const latestSeenIndex = storyLines.findLastIndex(({ jobId }) => seenJobIds.current.has(jobId));
    for (const { jobId } of storyLines) seenJobIds.current.add(jobId);
    // The player can't stop the speech of a removed message, because its button is gone.
    queue.retain(new Set(storyLines.map(({ jobId }) => jobId)));
    const isNewSession = shownSessionId.current !== sessionId;
    if (isRestoring) return;
    shownSessionId.current = sessionId;
    if (isNewSession || !autoplayEnabled || !isInFront) return;
    // New lines follow the known ones, and older lines precede them. If no line is known, older
    // lines can't be told apart from new ones.
    if (isLoadingMoreHistory && latestSeenIndex < 0) return;
    const lines = storyLines
      .slice(latestSeenIndex + 1)
      .filter((line) => isPlayableLine(line, manifest));
    queue.enqueue(lines.map((line) => makeJob(line)));
  }, [messages, sessionId, manifest, isRestoring, isLoadingMoreHistory, autoplayEnabled]);

  const handlePress = useNewest((target: SkitSpeechTarget) => {
    if (!isPlayableLine(target, manifest)) return;
    const pressedId = getSkitSpeechJobId(target.message, target.contentIndex);
    if (activeJob?.jobId === pressedId) return queue.stopCurrent();
    const pressedJob = makeJob(target, (error) => showFailure(error, '语音播放失败，请稍后重试'));
    if (!autoplayEnabled) return queue.playPriority(pressedJob);
    const lines = listStoryLines(messages).filter((line) => isPlayableLine(line, manifest));
    const nextIndex = lines.findIndex(({ jobId }) => jobId === pressedId) + 1;
    queue.clear();
    queue.enqueue([pressedJob, ...lines.slice(nextIndex).map((line) => makeJob(line))]);
  });

  return {
    autoplayEnabled,
    activeJobId: activeJob?.jobId ?? null,
    activePhase: activeJob?.phase ?? null,
    durationByJobId,
    toggleAutoplay: () => {
      setSpeechAutoplayEnabled(!autoplayEnabled);
      if (autoplayEnabled) queue.clear();
    },
    isContentSpeechEnabled: (target: { item: ContentItem; message: ChatMessage }) =>
      isPlayableLine(target, manifest),
    /** Stable, so that the rows of the list don't render again. */
    playContent: useCallback((target: SkitSpeechTarget) => handlePress.current(target), []),
  };
}
