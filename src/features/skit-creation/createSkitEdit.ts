import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import type { SkitDraft } from '@/shared/creation/types';

/**
 * Creates a handler that applies a change to the current draft of the open story. Call this outside
 * of components, so that the handler is stable.
 */
export function createSkitEdit<Input extends unknown[]>(
  change: (draft: SkitDraft, ...input: Input) => SkitDraft,
) {
  return (...input: Input): void =>
    useSkitCreateStore.getState().patchDraft((draft) => change(draft, ...input));
}
