import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { CreationAiTextExpand } from '@/shared/creation/ai-expand';

/** Returns the context that the AI gets when it expands one of the open story's texts. */
export const readSkitContext = () =>
  CreationAiTextExpand.buildDraftContext(useSkitCreateStore.getState().draft);
