import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { normalizeSpeechDurationSec } from '@/shared/speech/voice-material';
import {
  CHAT_AVATAR_BUBBLE_GAP,
  CHAT_AVATAR_SIZE,
  CHAT_BUBBLE_PADDING_H,
  CHAT_BUBBLE_WRAP_MAX_RATIO,
  CHAT_ROW_PADDING_H,
} from '../../chat-skin/constants';

export const AUDIO_BUBBLE_MIN_WIDTH = 72;
export const AUDIO_BUBBLE_PX_PER_SECOND = 3;
export const AUDIO_BUBBLE_UNKNOWN_DURATION_LABEL = '-″';

/** Voice items without audio appear as text if the character has no voice. */
export function isAudioBubble(item: ContentItem, agentHasVoice?: boolean): boolean {
  return (
    item.type === ContentItemType.Audio && (agentHasVoice !== false || Boolean(item.$audioUrl))
  );
}

type AudioBubbleState = { failed: boolean; canEnsure: boolean; durationMs?: number };

export function needsAudioEnsure({
  canEnsure,
  playUrl,
  durationMs,
}: {
  canEnsure: boolean;
  playUrl?: string;
  durationMs?: number;
}): boolean {
  return canEnsure && (!playUrl || !durationMs || durationMs < 0);
}

export function resolveAudioBubbleViewState({
  ensuring,
  playerLoading,
  ...state
}: AudioBubbleState & { ensuring: boolean; playerLoading: boolean }) {
  return {
    busy: ensuring || playerLoading,
    label: resolveAudioBubbleLabel({ loading: ensuring, ...state }),
    disabled: ensuring,
  };
}

export function resolveAudioBubbleLabel({
  loading,
  failed,
  canEnsure,
  durationMs,
}: AudioBubbleState & { loading: boolean }): string {
  if (loading) return '';
  if (failed) return '点击重试';
  const seconds = normalizeSpeechDurationSec(durationMs);
  if (seconds !== undefined) return `${seconds}″`;
  return canEnsure ? AUDIO_BUBBLE_UNKNOWN_DURATION_LABEL : '无法加载';
}

/** Returns the largest width of a voice bubble, without its padding. */
export function audioBubbleMaxWidthForWindow(windowWidth: number): number {
  const column = Math.floor((windowWidth - 2 * CHAT_ROW_PADDING_H) * CHAT_BUBBLE_WRAP_MAX_RATIO);
  const rest = column - CHAT_AVATAR_SIZE - CHAT_AVATAR_BUBBLE_GAP - 2 * CHAT_BUBBLE_PADDING_H;
  return Math.max(AUDIO_BUBBLE_MIN_WIDTH, rest);
}

export function audioBubbleWidthForDurationMs(
  durationMs: number | undefined,
  { windowWidth }: { windowWidth: number },
): number | undefined {
  const seconds = normalizeSpeechDurationSec(durationMs);
  if (seconds === undefined) return undefined;
  const width = AUDIO_BUBBLE_MIN_WIDTH + (seconds - 1) * AUDIO_BUBBLE_PX_PER_SECOND;
  return Math.min(width, audioBubbleMaxWidthForWindow(windowWidth));
}
