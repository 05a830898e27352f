import { LlmModelType } from '@/shared/ai/llm-models';
import { llmVideoSupportsReferenceAudio } from './media-params';
import type { LlmModelCapabilities } from './model-capabilities';

type TaggedModel = {
  content_tags: readonly string[] | null;
  capabilities: LlmModelCapabilities | null;
  model_type: LlmModelType;
};

export type LlmCapabilityContentTagRule = {
  id: string;
  name: string;
  match: (model: Pick<TaggedModel, 'model_type' | 'capabilities'>) => boolean;
};

export const LLM_CAPABILITY_CONTENT_TAG_RULES: readonly LlmCapabilityContentTagRule[] = [
  {
    id: 'video.supports_reference_audio',
    name: '支持角色声音',
    match: ({ model_type, capabilities }) =>
      model_type === LlmModelType.VideoGen && llmVideoSupportsReferenceAudio(capabilities),
  },
];

export function listLlmCapabilityContentTags(
  model: Pick<TaggedModel, 'model_type' | 'capabilities'>,
): string[] {
  return LLM_CAPABILITY_CONTENT_TAG_RULES.filter((rule) => rule.match(model)).map(
    (rule) => rule.name,
  );
}

/**
 * Adds the tags whose rule matches the model and removes those whose rule doesn't. Tags without a
 * rule stay.
 */
export function mergeLlmSelectableContentTags(model: TaggedModel): string[] {
  const derived = listLlmCapabilityContentTags(model);
  const kept = (model.content_tags ?? []).filter(
    (tag) =>
      derived.includes(tag) || !LLM_CAPABILITY_CONTENT_TAG_RULES.some((rule) => rule.name === tag),
  );
  return [...kept, ...derived.filter((tag) => !kept.includes(tag))];
}
