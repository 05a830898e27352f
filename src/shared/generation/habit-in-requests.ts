import type { ChatMessageContent } from '@/shared/chat/message-content';
import { CONTENT_SCALE_LABELS } from '@/shared/chat/sessions';
import { presentFields } from '@/shared/util/present-fields';
import { ownValue } from '@/shared/util/values';
import { type GenerateChatPrefs, SKIT_OUTPUT_LENGTH_LABELS, type UserHabitRecord } from './habit';

/** Overrides the configuration of a model call with the user's preferences. */
export function mergeGenerateChatIntoModelConfig<T extends Partial<GenerateChatPrefs>>(
  config: T,
  { model_row_id, temperature, maxTokens, thinking }: GenerateChatPrefs,
): T {
  const chosen = { model_row_id: model_row_id || undefined, temperature, maxTokens, thinking };
  return { ...config, ...presentFields(chosen) };
}

/** Adds the user's preferences to the parameters that accompany a message. */
export function withMessageUserHabit<T extends ChatMessageContent>(
  content: T & { $extraParams?: Record<string, unknown> },
  habit: UserHabitRecord | null | undefined,
): T {
  if (!habit) return content;
  return { ...content, $extraParams: { ...content.$extraParams, habit: { ...habit } } };
}

export function formatKeyValuePairs(pairs: readonly (readonly [string, unknown])[]): string {
  return pairs
    .filter(([, value]) => value != null && value !== '')
    .map(([key, value]) => `${key}=${value}`)
    .join(' ');
}

export function formatUserHabitSummary(habit: UserHabitRecord): string {
  const { generate_chat, content_scale, output_length } = habit;
  return formatKeyValuePairs([
    ['模型', generate_chat.model_row_id || '系统默认'],
    ['尺度', ownValue(CONTENT_SCALE_LABELS, content_scale) ?? content_scale],
    ['字数档', ownValue(SKIT_OUTPUT_LENGTH_LABELS, output_length) ?? output_length],
  ]);
}
