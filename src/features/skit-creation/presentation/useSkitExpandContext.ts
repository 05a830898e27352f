import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { CreationAiTextExpand } from '@/shared/creation/ai-expand';

const readContext = () =>
  CreationAiTextExpand.buildDraftContext(useSkitCreateStore.getState().draft);

/** What the AI is told of the story, as it stands when an expansion starts. */
export function useSkitExpandContext() {
  return readContext;
}
