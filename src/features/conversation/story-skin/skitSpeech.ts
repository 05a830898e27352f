import { isSpeakableTextContentItem } from '@/shared/chat/content-items';
import type { ContentItem } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { normalizeSpeechDurationSec } from '@/shared/speech/voice-material';

type SkitSpeechState = 'idle' | 'loading' | 'playing';

/** The state and action of the button that reads one item aloud. */
export type SkitContentSpeech = {
  state: SkitSpeechState;
  durationSec?: number;
  onPress: () => void;
};

export type SkitSpeechTarget = { message: ChatMessage; contentIndex: number; item: ContentItem };

/** The part of the story's speech queue that the message list uses. */
export type SkitSpeechQueue = {
  isContentSpeechEnabled?: (target: { item: ContentItem; message: ChatMessage }) => boolean;
  activeSpeechJobId?: string | null;
  activeSpeechPhase?: 'loading' | 'playing' | null;
  /** Durations in whole seconds, measured during playback. */
  speechDurationByJobId?: ReadonlyMap<string, number>;
  onContentSpeechPress?: (target: SkitSpeechTarget) => void;
};

export function getSkitSpeechJobId({ messageIdFromDb }: ChatMessage, contentIndex: number): string {
  return `skit-speech:${messageIdFromDb}:${contentIndex}`;
}

/** Returns null if the item can't be read aloud. */
export function resolveSkitSpeech(
  { message, contentIndex, item }: SkitSpeechTarget,
  queue: SkitSpeechQueue,
): Omit<SkitContentSpeech, 'onPress'> | null {
  const canReadAloud =
    message.messageIdFromDb != null &&
    queue.onContentSpeechPress !== undefined &&
    queue.isContentSpeechEnabled?.({ item, message });
  if (!canReadAloud) return null;
  const jobId = getSkitSpeechJobId(message, contentIndex);
  const isActive = queue.activeSpeechJobId === jobId;
  return {
    state: isActive ? (queue.activeSpeechPhase ?? 'loading') : 'idle',
    durationSec: queue.speechDurationByJobId?.get(jobId) ?? getStoredDurationSec(item),
  };
}

function getStoredDurationSec(item: ContentItem): number | undefined {
  return isSpeakableTextContentItem(item)
    ? normalizeSpeechDurationSec(item.$audioDurationMs)
    : undefined;
}
