import { useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { UserHabit } from '@/platform/user/habit/UserHabit';
import { useNewest } from '@/ui/hooks/useNewest';
import {
  createDefaultDraft,
  createDraftFromHabit,
  habitPartialFromDraft,
  type ModelConfigPrefs,
} from './modelConfigDraft';

/** The settings shown in the open sheet. The user's preferences only change on saving. */
export function useModelConfigDraft() {
  const [draft, setDraft] = useState(createDraftFromHabit);
  const [isSaving, setIsSaving] = useState(false);
  const newestDraft = useNewest(draft);

  /** `edit` receives the current draft, which another section may have changed since the render. */
  const change = (edit: (now: ModelConfigPrefs) => Partial<ModelConfigPrefs>) =>
    setDraft((now) => ({ ...now, ...edit(now) }));

  const savePrefs = async (prefs: ModelConfigPrefs, failureText: string): Promise<boolean> => {
    setIsSaving(true);
    try {
      await UserHabit.savePartial(habitPartialFromDraft(prefs));
      return true;
    } catch (error) {
      showFailure(error, failureText);
      return false;
    } finally {
      setIsSaving(false);
    }
  };

  const save = () => savePrefs(newestDraft.current, '保存失败');

  const reset = async () => {
    const before = newestDraft.current;
    const defaults = createDefaultDraft();
    setDraft(defaults);
    if (!(await savePrefs(defaults, '重置失败'))) setDraft(before);
  };

  return { draft, change, isSaving, save, reset };
}
