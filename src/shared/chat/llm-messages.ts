import { contentPreview, trimText } from '@/shared/util/text';
import { isContentDollarFieldKey, stripContentsDollarFields } from './content-items';
import type { ChatMessageContent, SystemSkillReturnContent } from './message-content';

/** Fields that `stripContentMetadataForLlm` removes, besides those that start with "$". */
const METADATA_KEYS = [
  'messageId',
  'debugInfos',
  'billingInfo',
  'dialogue_choices',
  'direction_choices',
  'section_medias',
] as const;

type WithoutMetadata<T> = T extends unknown
  ? Omit<T, (typeof METADATA_KEYS)[number] | `$${string}`>
  : never;
export type LlmMessageContent = WithoutMetadata<ChatMessageContent>;

/** A message in a conversation with a language model. */
export type LlmChatMessage<T = ChatMessageContent> = { role: string; content: string | T };

const SKILL_ERROR_MAX_CHARS = 240;

/** Returns a short text that replaces the output of an earlier skill call. */
export function makeCompactSkillReturnOutput({ skillId, error }: SystemSkillReturnContent): string {
  const skill = trimText(skillId) || 'unknown';
  return error
    ? `（历史）技能「${skill}」曾执行失败，完整结果已不可查阅。`
    : `（历史）技能「${skill}」曾成功执行，完整输出已不可查阅。`;
}

export function compactSystemSkillReturn(
  content: SystemSkillReturnContent,
): SystemSkillReturnContent {
  const { systemWarn, ...kept } = content;
  return {
    ...kept,
    output: makeCompactSkillReturnOutput(content),
    error: contentPreview(content.error, { maxLength: SKILL_ERROR_MAX_CHARS }),
  };
}

export function stripContentMetadataForLlm(content: ChatMessageContent): LlmMessageContent {
  const kept = Object.entries(stripContentsDollarFields(content)).filter(
    ([key]) => !isContentDollarFieldKey(key) && !METADATA_KEYS.some((hidden) => hidden === key),
  );
  return Object.fromEntries(kept) as LlmMessageContent;
}

/** Removes the app's metadata from all messages except system prompts. */
export function normalizeChatMessages(
  messages: readonly LlmChatMessage[],
): LlmChatMessage<LlmMessageContent>[] {
  return messages.map((message) => {
    const { role, content } = message;
    if (role === 'system' || typeof content === 'string') return message;
    return { role, content: stripContentMetadataForLlm(content) };
  });
}
