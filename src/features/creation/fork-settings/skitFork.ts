import { noteOpening } from '@/features/creation-kit/session/noteOpening';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import {
  type ForkSettings,
  type SkitForkSettings,
  toSkitForkDraft,
} from '@/shared/creation/fork-settings';
import type { SkitDraft } from '@/shared/creation/types';
import { apiForkCustomGetSettings } from './api';
import { refreshSkitCastForViewer } from './refreshSkitCastForViewer';

/** The viewer's copy of a story as a draft; the settings are asked for when nobody has them yet. */
export async function fetchSkitFork(
  forkUserId: string,
  settings?: ForkSettings,
): Promise<SkitDraft> {
  const params = { forkUserId };
  const known = settings ?? (await apiForkCustomGetSettings({ params }))?.settings;
  if (!known) throw new Error('设定为空');
  return refreshSkitCastForViewer(toSkitForkDraft(known as SkitForkSettings));
}

/** For the story editor that finds another work in its store; a work opened meanwhile stays. */
export async function loadSkitForkIntoCreateStore(forkUserId: string): Promise<void> {
  const isSameOpening = noteOpening(useSkitCreateStore);
  const draft = await fetchSkitFork(forkUserId);
  if (isSameOpening()) {
    useSkitCreateStore.getState().openForEdit({ draft, skitUserId: forkUserId });
  }
}
