import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import type { AgentMode } from '@/shared/chat/sessions';
import { CreationGenerateSource } from '@/shared/creation/types';
import { apiCreationGenerateFromIdea } from './api';
import { getCreationAutoGenerateConfig } from './getCreationAutoGenerateConfig';
import type { Drafts } from './types';

type RunAutoGenerateOptions<Mode extends AgentMode> = {
  mode: Mode;
  draft: Drafts[Mode];
  idea_text: string;
  based_on_existing: boolean;
  entry: CreationAutoGenerateEntry;
};

/**
 * Lets the AI write complete settings. Returns a function that merges them into a draft, because
 * the draft may change during the request, for example by a new image.
 */
export async function runCreationAutoGenerate<Mode extends AgentMode>({
  mode,
  draft,
  idea_text,
  based_on_existing,
  entry,
}: RunAutoGenerateOptions<Mode>): Promise<(draft: Drafts[Mode]) => Drafts[Mode]> {
  const config = getCreationAutoGenerateConfig(mode);
  const response = await apiCreationGenerateFromIdea<Mode>({
    bodyParams: {
      mode,
      idea_text,
      ...(based_on_existing &&
        config.hasMeaningfulContent(draft) && {
          based_on_existing: true,
          existing_draft: config.buildExistingSnapshot(draft),
        }),
      ...(entry === CreationAutoGenerateEntry.Import && {
        source: CreationGenerateSource.ThirdPartySettings,
      }),
      ...config.buildGenerateExtras?.(draft),
    },
  });
  if (!response || !config.isComplete(response)) throw new Error('生成结果不完整，请重试');
  return (current) => config.applyGenerated(config.setIdeaText(current, idea_text), response);
}
