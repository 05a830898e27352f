import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { CreationAiTextExpand } from '@/shared/creation/ai-expand';

/** What the AI is told of the open story when it writes one of its texts out. */
export const readSkitContext = () =>
  CreationAiTextExpand.buildDraftContext(useSkitCreateStore.getState().draft);
