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

/** The settings as the open sheet shows them; the habit changes only when they are saved. */
export function useModelConfigDraft() {
  const [draft, setDraft] = useState(createDraftFromHabit);
  const [isSaving, setIsSaving] = useState(false);
  const newestDraft = useNewest(draft);

  /** Several sections may change their part before the draft is drawn again. */
  const change = (edit: (now: ModelConfigPrefs) => Partial<ModelConfigPrefs>) =>
    setDraft((now) => ({ ...now, ...edit(now) }));

  const store = async (prefs: ModelConfigPrefs, failureText: string): Promise<boolean> => {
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

  const save = () => store(newestDraft.current, '保存失败');

  const reset = async () => {
    const before = newestDraft.current;
    const defaults = createDefaultDraft();
    setDraft(defaults);
    if (!(await store(defaults, '重置失败'))) setDraft(before);
  };

  return { draft, change, isSaving, save, reset };
}
