import { useStore } from 'zustand';
import { useCreationPublishMeta } from './useCreationPublishMeta';
import { type SwitchOptions, useDraftSwitch } from './useDraftSwitch';
import { useWorkWrites } from './writeWork';

/**
 * Returns the state of the user's own work in a draft store: its versions, and whether it is being
 * saved, published or switched to another draft.
 */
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
    /**
     * True during a publish or a draft switch. During a save, the form stays editable, and newly
     * typed text counts as unsaved.
     */
    isFormLocked,
  };
}
