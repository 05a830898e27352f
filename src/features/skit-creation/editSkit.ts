import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import type { SkitDraft } from '@/shared/creation/types';

/**
 * Makes a handler out of a change of the draft. Made outside of a component it keeps its identity,
 * and it builds on the draft of the moment it is called.
 */
export function editSkit<Input extends unknown[]>(
  change: (draft: SkitDraft, ...input: Input) => SkitDraft,
) {
  return (...input: Input): void =>
    useSkitCreateStore.getState().patchDraft((draft) => change(draft, ...input));
}
