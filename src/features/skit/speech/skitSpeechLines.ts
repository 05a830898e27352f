import {
  getSkitSpeechJobId,
  type SkitSpeechTarget,
} from '@/features/conversation/story-skin/skitSpeech';
import { getSkitSpeechSpeakerKey } from '@/shared/chat/content-items';
import { ChatMessageType, type ContentItem, getContentItems } from '@/shared/chat/message-content';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';
import type { SkitManifest } from '@/shared/chat/session-info';
import { VoiceFallback } from '@/shared/chat/sessions';
import { trimText } from '@/shared/util/text';

type SkitSpeechLine = SkitSpeechTarget & { jobId: string };

/** Returns all content items of the story's messages in order, including those without a voice. */
export function listStoryLines(messages: readonly ChatMessage[]): SkitSpeechLine[] {
  return messages.filter(isStoryMessage).flatMap((message) =>
    getContentItems(message.content).map((item, contentIndex) => ({
      jobId: getSkitSpeechJobId(message, contentIndex),
      message,
      contentIndex,
      item,
    })),
  );
}

export function isPlayableLine(
  { message, item }: { message: ChatMessage; item: ContentItem },
  manifest: SkitManifest | undefined,
): boolean {
  if (!isStoryMessage(message)) return false;
  const voicedSpeakers = new Set(manifest?.voiced_speakers?.map(trimText));
  const narratorVoiceFallback = manifest?.voice_fallback === VoiceFallback.Narrator;
  return getSkitSpeechSpeakerKey(item, { voicedSpeakers, narratorVoiceFallback }) !== null;
}

function isStoryMessage(message: ChatMessage): boolean {
  return (
    message.displayRole === 'to' &&
    isStored(message) &&
    message.content.type === ChatMessageType.UserOrAgentMessage
  );
}
