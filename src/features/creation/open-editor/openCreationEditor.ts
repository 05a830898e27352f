import { router } from 'expo-router';
import { startUnboundMember } from '@/features/creation-kit/stores/memberDrafts';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useForkStore } from '@/features/creation-kit/stores/useForkStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { isRefused } from '@/platform/server/ApiClientError';
import { isRefusedAsDeleted } from '@/platform/server/isRefusedAsDeleted';
import type { ReadOptions } from '@/platform/server/readOptions';
import { showFailure } from '@/platform/server/showFailure';
import { AgentMode } from '@/shared/chat/sessions';
import { agentUserIdOf } from '@/shared/creation/skit/cast';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { CreationDraft } from '@/shared/creation/types';
import { isWorkDeleted } from '../delete-work/isWorkDeleted';
import { apiForkCustomGetSettings } from '../fork-settings/api';
import { loadSkitForkIntoCreateStore } from '../fork-settings/skitFork';
import { apiCreationGetDraft } from '../publish/api';
import { askWhichText } from './askWhichText';
import { CharacterCreateIdType } from './CharacterCreateIdType';
import { loadSavedDraft } from './loadSavedDraft';

type StoryRef = {
  /** The id of the viewer's copy of a story, if the cast belongs to such a copy. */
  skit_fork_id?: string;
};

/** A new cast member, or one that exists only in the open story. */
type LocalCastTarget = StoryRef & {
  user_id?: undefined;
  /** The id of the cast slot. */
  character_id: string;
  /** Whether the character is new. It may replace the slot's current member. */
  local_draft_pending?: boolean;
  replace_route?: boolean;
};

type WorkTarget = StoryRef & {
  /** The id of the agent user of the work or of the viewer's copy. */
  user_id: string;
  /** Only used for a copy. If missing, the mode of the copy is looked up. */
  agent_mode?: AgentMode;
  /** Whether to edit the viewer's copy instead of the work. */
  fork_custom?: boolean;
  /** Where the character's editor was opened from. */
  character_form_entry?: 'skitCast';
  /** The cast slot that the character is bound to. */
  character_id?: string;
};

export type CreationEditorTarget = LocalCastTarget | WorkTarget;

/**
 * Returns the route parameter that identifies the open story in the URL of a cast member's editor.
 */
function getStoryParams(skitForkId?: string) {
  if (skitForkId) return { skitForkId };
  return { skitId: useSkitCreateStore.getState().skitUserId ?? undefined };
}

/**
 * Opens the editor for a work, a copy or a cast member. `isWanted` is checked after loading,
 * because the user may have left the page. If loading fails, shows the error and throws it, unless
 * a cast member's character was deleted.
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
    const { user_id, character_id, skit_fork_id } = target;
    const isDeleted = (options: ReadOptions) => isWorkDeleted(user_id, options);
    if (character_id && (await isRefusedAsDeleted(error, isDeleted))) {
      if (isWanted() && unbindCastMember(character_id, user_id)) {
        openLocalCastMember({ character_id, skit_fork_id });
      }
      return;
    }
    showFailure(error);
    throw error;
  }
}

/**
 * Unbinds a member of the open story from its deleted character. The member keeps its card. Returns
 * false if the author has removed or replaced the member in the meantime.
 */
function unbindCastMember(slotId: string, agentUserId: string): boolean {
  const { draft, patchDraft } = useSkitCreateStore.getState();
  const slot = draft.profile.characters.find(({ id }) => id === slotId);
  if (!slot || agentUserIdOf(slot) !== agentUserId) return false;
  startUnboundMember(slotId, slot.card, agentUserId);
  patchDraft((skit) => SkitDraftHelper.commitTempCharacterSlot(skit, slotId, slot.card));
  return true;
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
    params: { characterId, characterIdType, ...getStoryParams(skit_fork_id) },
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
  const response = knownMode ? undefined : await apiForkCustomGetSettings({ params });
  if ((knownMode ?? response?.agent_mode) === AgentMode.Skit) {
    await loadSkitForkIntoCreateStore(forkUserId, isWanted, response?.settings);
    if (isWanted()) router.navigate({ pathname: '/skit-create-step2', params });
  } else if (isWanted()) {
    router.navigate({ pathname: '/character-create', params });
  }
}

/** Returns the mode of a copy if one of the draft stores knows the copy. */
function findForkMode(forkUserId: string): AgentMode | undefined {
  if (useForkStore.getState().findSaved(forkUserId)) return AgentMode.Character;
  return useSkitCreateStore.getState().findSaved(forkUserId) && AgentMode.Skit;
}

/** Opens one of the user's own works in the draft store for its mode. */
function showOwnWork(
  targetUserId: string,
  draft: CreationDraft,
  facts: { hasLiveVersion?: boolean } = {},
): void {
  let hasConflict: boolean;
  if (draft.mode === AgentMode.Skit) {
    hasConflict = useSkitCreateStore.getState().openForEdit({ draft, skitUserId: targetUserId });
  } else {
    hasConflict = useCharacterCreateStore.getState().openForEdit({ draft, targetUserId, ...facts });
  }
  const store = draft.mode === AgentMode.Skit ? useSkitCreateStore : useCharacterCreateStore;
  if (hasConflict) void askWhichText(store);
}

/** Returns the saved text of a work as far as this device knows it. */
const findKnownSavedDraft = (workId: string): CreationDraft | undefined =>
  useSkitCreateStore.getState().findSaved(workId) ??
  useCharacterCreateStore.getState().findSaved(workId);

/** Loads a work. Returns its mode and a function that opens it in its draft store. */
async function fetchOwnWork(targetUserId: string) {
  let facts: { hasLiveVersion?: boolean } = {};
  const isKnownSkit = findKnownSavedDraft(targetUserId)?.mode === AgentMode.Skit;
  const draft = await loadSavedDraft<CreationDraft>(
    isKnownSkit ? useSkitCreateStore : useCharacterCreateStore,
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

/**
 * Loads a work for a page that is already open. `workId` can also be the id of the viewer's copy of
 * a story.
 */
export async function loadWork(workId: string, isWanted: () => boolean): Promise<void> {
  try {
    const { show } = await fetchOwnWork(workId);
    if (isWanted()) show();
  } catch (error) {
    if (!isRefused(error)) throw error;
    await loadSkitForkIntoCreateStore(workId, isWanted).catch(() => {
      // The work was deleted elsewhere while it was edited here. The next save creates it again.
      const saved = findKnownSavedDraft(workId);
      if (!saved) throw error;
      if (isWanted()) showOwnWork(workId, saved);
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
    ...(character_form_entry && { entry: character_form_entry, ...getStoryParams(skit_fork_id) }),
    ...(character_id && {
      characterId: character_id,
      characterIdType: CharacterCreateIdType.BoundAgent,
    }),
  };
  router.navigate({ pathname: '/character-create', params });
}
