import { router } from 'expo-router';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useForkStore } from '@/features/creation-kit/stores/useForkStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { isRefused } from '@/platform/server/ApiClientError';
import { showFailure } from '@/platform/server/showFailure';
import { AgentMode } from '@/shared/chat/sessions';
import type { CreationDraft } from '@/shared/creation/types';
import { apiForkCustomGetSettings } from '../fork-settings/api';
import { loadSkitForkIntoCreateStore } from '../fork-settings/skitFork';
import { apiCreationGetDraft } from '../publish/api';
import { askWhichText } from './askWhichText';
import { CharacterCreateIdType } from './CharacterCreateIdType';
import { readToOpen } from './readToOpen';

type CastPlace = {
  /** Where the story of the cast is the viewer's copy of another. */
  skit_fork_id?: string;
};

/** A cast member who lives only in the story that is being written. */
type LocalCastTarget = CastPlace & {
  user_id?: undefined;
  /** The cast slot. */
  character_id: string;
  /** The slot has just been made and is to be filled now. */
  local_draft_pending?: boolean;
  replace_route?: boolean;
};

type WorkTarget = CastPlace & {
  /** The work's agent user, or that of the viewer's own copy. */
  user_id: string;
  /** Looked up when it isn't given. */
  agent_mode?: AgentMode;
  /** The viewer's own copy is to be changed, not the work. */
  fork_custom?: boolean;
  /** Where the character's editor was opened from. */
  character_form_entry?: 'skitCast';
  /** The cast slot that the character is bound to. */
  character_id?: string;
};

export type CreationEditorTarget = LocalCastTarget | WorkTarget;

/** For the way back from a member of the open story's cast. */
function nameSkit(skitForkId?: string) {
  if (skitForkId) return { skitForkId };
  return { skitId: useSkitCreateStore.getState().skitUserId ?? undefined };
}

/**
 * Opens the editor that fits, unless `isWanted` says by then that the user has gone elsewhere. When
 * a request fails, nothing has changed.
 */
export async function openCreationEditor(
  target: CreationEditorTarget,
  isWanted: () => boolean = () => true,
): Promise<void> {
  if (target.user_id === undefined) {
    openLocalCastMember(target);
    return;
  }
  try {
    await (target.fork_custom ? openFork : openOwnWork)(target, isWanted);
  } catch (error) {
    showFailure(error);
    throw error;
  }
}

function openLocalCastMember({
  character_id: characterId,
  local_draft_pending,
  skit_fork_id,
  replace_route,
}: LocalCastTarget): void {
  const characterIdType = local_draft_pending
    ? CharacterCreateIdType.LocalDraftPending
    : CharacterCreateIdType.LocalDraft;
  const href = {
    pathname: '/character-create',
    params: { characterId, characterIdType, ...nameSkit(skit_fork_id) },
  } as const;
  if (replace_route) router.replace(href);
  else router.navigate(href);
}

async function openFork(
  { user_id: forkUserId, agent_mode }: WorkTarget,
  isWanted: () => boolean,
): Promise<void> {
  const params = { forkUserId };
  const knownMode = agent_mode ?? findForkMode(forkUserId);
  const answer = knownMode ? undefined : await apiForkCustomGetSettings({ params });
  if ((knownMode ?? answer?.agent_mode) === AgentMode.Skit) {
    await loadSkitForkIntoCreateStore(forkUserId, isWanted, answer?.settings);
    if (isWanted()) router.navigate({ pathname: '/skit-create-step2', params });
  } else if (isWanted()) {
    router.navigate({ pathname: '/character-create', params });
  }
}

/** For a copy that has been edited on this device. */
function findForkMode(forkUserId: string): AgentMode | undefined {
  if (useForkStore.getState().findSaved(forkUserId)) return AgentMode.Character;
  return useSkitCreateStore.getState().findSaved(forkUserId) && AgentMode.Skit;
}

/** Shows a work of one's own in the store of its kind. */
function showOwnWork(
  targetUserId: string,
  draft: CreationDraft,
  facts: { hasLiveVersion?: boolean } = {},
): void {
  let isForeign: boolean;
  if (draft.mode === AgentMode.Skit) {
    isForeign = useSkitCreateStore.getState().openForEdit({ draft, skitUserId: targetUserId });
  } else {
    isForeign = useCharacterCreateStore.getState().openForEdit({ draft, targetUserId, ...facts });
  }
  const store = draft.mode === AgentMode.Skit ? useSkitCreateStore : useCharacterCreateStore;
  if (isForeign) void askWhichText(store);
}

/** What was saved of a work as far as this device knows, whatever has become of it since. */
const findHere = (workId: string): CreationDraft | undefined =>
  useSkitCreateStore.getState().findSaved(workId) ??
  useCharacterCreateStore.getState().findSaved(workId);

/** Gives what shows the work. */
async function fetchOwnWork(targetUserId: string) {
  let facts: { hasLiveVersion?: boolean } = {};
  const isSkitHere = findHere(targetUserId)?.mode === AgentMode.Skit;
  const draft = await readToOpen<CreationDraft>(
    isSkitHere ? useSkitCreateStore : useCharacterCreateStore,
    targetUserId,
    async (options) => {
      const work = await apiCreationGetDraft(
        { params: { targetUserId } },
        options ?? { silentError: true },
      );
      facts = { hasLiveVersion: work.current_version_id != null };
      return work.draft;
    },
  );
  return { mode: draft.mode, show: () => showOwnWork(targetUserId, draft, facts) };
}

/** For a page that is there already. Its story can also be the viewer's copy of another. */
export async function loadWork(workId: string, isWanted: () => boolean): Promise<void> {
  try {
    const { show } = await fetchOwnWork(workId);
    if (isWanted()) show();
  } catch (error) {
    if (!isRefused(error)) throw error;
    await loadSkitForkIntoCreateStore(workId, isWanted).catch(() => {
      // Deleted elsewhere while it was written here: its next save makes another work of it.
      const held = findHere(workId);
      if (!held) throw error;
      if (isWanted()) showOwnWork(workId, held);
    });
  }
}

async function openOwnWork(
  { user_id: targetUserId, character_form_entry, character_id, skit_fork_id }: WorkTarget,
  isWanted: () => boolean,
): Promise<void> {
  const { mode, show } = await fetchOwnWork(targetUserId);
  if (!isWanted()) return;
  show();
  if (mode === AgentMode.Skit) {
    router.navigate({ pathname: '/skit-create-step2', params: { workId: targetUserId } });
    return;
  }
  const params = {
    workId: targetUserId,
    ...(character_form_entry && { entry: character_form_entry, ...nameSkit(skit_fork_id) }),
    ...(character_id && {
      characterId: character_id,
      characterIdType: CharacterCreateIdType.BoundAgent,
    }),
  };
  router.navigate({ pathname: '/character-create', params });
}
