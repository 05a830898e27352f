import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import type { ReadOptions } from '@/platform/server/readOptions';
import {
  type ForkSettings,
  type SkitForkSettings,
  toSkitForkDraft,
} from '@/shared/creation/fork-settings';
import type { SkitDraft } from '@/shared/creation/types';
import { askWhichText } from '../open-editor/askWhichText';
import { loadSavedDraft } from '../open-editor/loadSavedDraft';
import { apiForkCustomGetSettings } from './api';
import { refreshSkitCastForViewer } from './refreshSkitCastForViewer';

/** Returns the viewer's copy of a story as a draft. Loads the settings unless they are given. */
export async function fetchSkitFork(
  forkUserId: string,
  settings?: ForkSettings,
  options?: ReadOptions,
): Promise<SkitDraft> {
  const params = { forkUserId };
  const forkSettings = settings ?? (await apiForkCustomGetSettings({ params }, options))?.settings;
  if (!forkSettings) throw new Error('设定为空');
  return refreshSkitCastForViewer(toSkitForkDraft(forkSettings as SkitForkSettings), options);
}

/**
 * Loads the viewer's copy of a story into the draft store of the story editor. Changes nothing if
 * `isWanted` returns false after loading.
 */
export async function loadSkitForkIntoCreateStore(
  forkUserId: string,
  isWanted: () => boolean,
  settings?: ForkSettings,
): Promise<void> {
  const store = useSkitCreateStore;
  const draft = await loadSavedDraft(store, forkUserId, (options) =>
    fetchSkitFork(forkUserId, settings, options),
  );
  if (!isWanted()) return;
  if (store.getState().openForEdit({ draft, skitUserId: forkUserId })) void askWhichText(store);
}
