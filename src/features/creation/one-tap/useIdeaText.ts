import type { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { typedIdeas } from '@/features/creation-kit/stores/typedIdeas';
import { AgentMode } from '@/shared/chat/sessions';
import { SKIT_IDEA_MAX_LEN } from '@/shared/creation/types';
import { truncateText } from '@/shared/util/text';
import { CreationAutoGenerate } from './CreationAutoGenerate';
import { getCreationAutoGenerateConfig } from './getCreationAutoGenerateConfig';

type IdeaTextOptions<Mode extends AgentMode> = {
  mode: Mode;
  entry: CreationAutoGenerateEntry;
  isModify: boolean;
};

/** What the user tells the AI. A story also keeps it in its draft. */
export function useIdeaText<Mode extends AgentMode>({
  mode,
  entry,
  isModify,
}: IdeaTextOptions<Mode>) {
  const access = CreationAutoGenerate.resolveDraftAccess(mode);
  const config = getCreationAutoGenerateConfig(mode);
  const { workKey } = access.source.getState();
  const resolve = (typed: string) =>
    typed || (isModify ? '' : config.getIdeaText(access.getDraft()));
  const ideaText = resolve(typedIdeas.useText(workKey, entry));

  const setIdeaText = (text: string) => {
    const kept = truncateText(text, SKIT_IDEA_MAX_LEN);
    if (mode === AgentMode.Skit) access.replaceDraft((draft) => config.setIdeaText(draft, kept));
    typedIdeas.write(workKey, entry, kept);
  };
  return {
    ideaText,
    setIdeaText,
    /** The text of this moment, also after the page was closed and opened again. */
    readIdeaText: () => resolve(typedIdeas.read(workKey, entry)),
  };
}
