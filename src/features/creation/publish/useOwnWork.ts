import { useStore } from 'zustand';
import { useCreationPublishMeta } from './useCreationPublishMeta';
import { type SwitchOptions, useDraftSwitch } from './useDraftSwitch';
import { useWorkWrites } from './writeWork';

/** Returns the running writes and the versions of the user's own work in a draft store. */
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
    /** True during a save, a publish or a draft switch. No other write may start then. */
    isLocked,
    /** The form stays editable during a save. Text typed in the meantime counts as unsaved. */
    isFormLocked,
  };
}
