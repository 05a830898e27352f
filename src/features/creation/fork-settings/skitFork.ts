import { noteOpening } from '@/features/creation-kit/session/noteOpening';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import {
  type ForkSettings,
  type SkitForkSettings,
  toForkSettings,
  toSkitForkDraft,
} from '@/shared/creation/fork-settings';
import type { SkitDraft } from '@/shared/creation/types';
import { apiForkCustomGetBlueprintSettings, apiForkCustomGetSettings } from './api';
import { refreshSkitCastForViewer } from './refreshSkitCastForViewer';
import { saveForkSettings } from './saveForkSettings';

type Fork = { forkUserId: string };

function makeSkitForkDraft(settings: ForkSettings): Promise<SkitDraft> {
  return refreshSkitCastForViewer(toSkitForkDraft(settings as SkitForkSettings));
}

/** The viewer's copy of a story as a draft; the settings are asked for when nobody has them yet. */
export async function fetchSkitFork(
  forkUserId: string,
  settings?: ForkSettings,
): Promise<SkitDraft> {
  const params = { forkUserId };
  const known = settings ?? (await apiForkCustomGetSettings({ params }))?.settings;
  if (!known) throw new Error('设定为空');
  return makeSkitForkDraft(known);
}

/** For the story editor that finds another work in its store; a work opened meanwhile stays. */
export async function loadSkitForkIntoCreateStore({
  forkUserId,
  settings,
}: Fork & { settings?: ForkSettings }): Promise<void> {
  const isSameOpening = noteOpening(useSkitCreateStore);
  const draft = await fetchSkitFork(forkUserId, settings);
  if (isSameOpening()) {
    useSkitCreateStore.getState().openForEdit({ draft, skitUserId: forkUserId });
  }
}

export async function saveSkitForkFromCreateStore({ forkUserId }: Fork): Promise<void> {
  const { draft, opening, markDraftSent, markDraftSaved } = useSkitCreateStore.getState();
  markDraftSent(draft);
  await saveForkSettings(forkUserId, toForkSettings(draft));
  markDraftSaved(draft, opening);
}

/**
 * Puts the newest settings of the original in place of the viewer's own, to be saved. Tells whether
 * it has: another work may be open by the time the answer comes.
 */
export async function resetSkitForkInCreateStore({ forkUserId }: Fork): Promise<boolean> {
  const isSameOpening = noteOpening(useSkitCreateStore);
  const answer = await apiForkCustomGetBlueprintSettings({ params: { forkUserId } });
  if (!answer?.settings) throw new Error('蓝本设定为空');
  const draft = await makeSkitForkDraft(answer.settings);
  if (!isSameOpening()) return false;
  useSkitCreateStore.getState().loadForkReset({ draft, skitUserId: forkUserId });
  return true;
}
