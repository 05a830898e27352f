import { useStore } from 'zustand';
import type { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import type { AgentMode } from '@/shared/chat/sessions';
import { SKIT_IDEA_MAX_LEN } from '@/shared/creation/types';
import { truncateText } from '@/shared/util/text';
import { CreationAutoGenerate } from './CreationAutoGenerate';
import { getCreationAutoGenerateConfig } from './getCreationAutoGenerateConfig';

type IdeaTextOptions<Mode extends AgentMode> = {
  mode: Mode;
  entry: CreationAutoGenerateEntry;
  isModify: boolean;
};

/** The idea that the user types for the AI. A story without content also stores it in its draft. */
export function useIdeaText<Mode extends AgentMode>({
  mode,
  entry,
  isModify,
}: IdeaTextOptions<Mode>) {
  const store = CreationAutoGenerate.resolveStore(mode);
  const { getIdeaText, setIdeaText } = getCreationAutoGenerateConfig(mode);
  const readIdeaText = () => {
    const { ideas, draft } = store.getState();
    return ideas[entry] || (isModify ? '' : getIdeaText(draft));
  };
  return {
    ideaText: useStore(store, readIdeaText),
    /**
     * Returns the newest text, even if a closed page calls this after the text was changed on a
     * reopened page.
     */
    readIdeaText,
    setIdeaText: (text: string) => {
      const { patchDraft, writeIdea } = store.getState();
      const idea = truncateText(text, SKIT_IDEA_MAX_LEN);
      // In a draft with content, the idea changes only when the AI's result is applied.
      if (!isModify) patchDraft((draft) => setIdeaText(draft, idea));
      writeIdea(entry, idea);
    },
  };
}
