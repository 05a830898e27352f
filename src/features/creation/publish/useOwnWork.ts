import { useStore } from 'zustand';
import { useCreationPublishMeta } from './useCreationPublishMeta';
import { type SwitchOptions, useDraftSwitch } from './useDraftSwitch';
import { useWorkWrites } from './writeWork';

/** A work of the user's own that is open in a draft store: what is done to it, and how it stands. */
export function useOwnWork(options: SwitchOptions) {
  const { store, targetUserId } = options;
  const { saving, publishing } = useWorkWrites(useStore(store, ({ workKey }) => workKey));
  const { progress: switching, switchDraft } = useDraftSwitch(options);
  const isFormLocked = publishing || switching !== undefined;
  const isLocked = saving || isFormLocked;
  const { meta, refresh: refreshMeta } = useCreationPublishMeta(targetUserId, { store, isLocked });
  return {
    saving,
    publishing,
    switching,
    switchDraft,
    meta,
    refreshMeta,
    /** Nothing else may be begun now. */
    isLocked,
    /** What is typed while a text is only saved counts as unsaved. */
    isFormLocked,
  };
}
