import { isSpeakableTextContentItem } from '@/shared/chat/content-items';
import type { ContentItem } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { normalizeSpeechDurationSec } from '@/shared/speech/voice-material';

type SkitSpeechState = 'idle' | 'loading' | 'playing';

/** The control that plays one item aloud. */
export type SkitContentSpeech = {
  state: SkitSpeechState;
  durationSec?: number;
  onPress: () => void;
};

export type SkitSpeechTarget = { message: ChatMessage; contentIndex: number; item: ContentItem };

/** What the story's speech queue tells the list, and gets to hear from it. */
export type SkitSpeechQueue = {
  isContentSpeechEnabled?: (target: { item: ContentItem; message: ChatMessage }) => boolean;
  activeSpeechJobId?: string | null;
  activeSpeechPhase?: 'loading' | 'playing' | null;
  /** Whole seconds, as measured when the items were played. */
  speechDurationByJobId?: ReadonlyMap<string, number>;
  onContentSpeechPress?: (target: SkitSpeechTarget) => void;
};

/** The queue knows the job of an item by the same id. */
export function getSkitSpeechJobId({ messageIdFromDb }: ChatMessage, contentIndex: number): string {
  return `skit-speech:${messageIdFromDb}:${contentIndex}`;
}

/** Null for an item that cannot be heard. */
export function resolveSkitSpeech(
  { message, contentIndex, item }: SkitSpeechTarget,
  queue: SkitSpeechQueue,
): Omit<SkitContentSpeech, 'onPress'> | null {
  const canBeHeard =
    message.messageIdFromDb != null &&
    queue.onContentSpeechPress !== undefined &&
    queue.isContentSpeechEnabled?.({ item, message });
  if (!canBeHeard) return null;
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
