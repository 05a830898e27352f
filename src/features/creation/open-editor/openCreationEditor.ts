import { router } from 'expo-router';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';
import { apiForkCustomGetSettings } from '../fork-settings/api';
import { fetchSkitFork } from '../fork-settings/skitFork';
import { apiCreationGetDraft } from '../publish/api';
import { CharacterCreateIdType } from './CharacterCreateIdType';

/** A cast member who lives only in the story that is being written. */
type LocalCastTarget = {
  user_id?: undefined;
  /** The cast slot. */
  character_id: string;
  /** The slot has just been made and is to be filled now. */
  local_draft_pending?: boolean;
  replace_route?: boolean;
};

type WorkTarget = {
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

/**
 * Opens the editor that fits, unless `isWanted` says by then that the user has gone elsewhere. When
 * a request fails, nothing has changed.
 */
export async function openCreationEditor(
  target: CreationEditorTarget,
  isWanted: () => boolean = () => true,
): Promise<void> {
  if (target.user_id === undefined) openLocalCastMember(target);
  else if (target.fork_custom) await openFork(target, isWanted);
  else await openOwnWork(target, isWanted);
}

function openLocalCastMember({
  character_id: characterId,
  local_draft_pending,
  replace_route,
}: LocalCastTarget): void {
  const characterIdType = local_draft_pending
    ? CharacterCreateIdType.LocalDraftPending
    : CharacterCreateIdType.LocalDraft;
  const href = {
    pathname: '/character-create',
    params: { characterId, characterIdType },
  } as const;
  if (replace_route) router.replace(href);
  else router.navigate(href);
}

async function openFork(
  { user_id: forkUserId, agent_mode }: WorkTarget,
  isWanted: () => boolean,
): Promise<void> {
  const params = { forkUserId };
  const answer = agent_mode ? undefined : await apiForkCustomGetSettings({ params });
  if ((agent_mode ?? answer?.agent_mode) === AgentMode.Skit) {
    const draft = await fetchSkitFork(forkUserId, answer?.settings);
    if (!isWanted()) return;
    useSkitCreateStore.getState().openForEdit({ draft, skitUserId: forkUserId });
    router.navigate({ pathname: '/skit-create-step2', params });
  } else if (isWanted()) {
    router.navigate({ pathname: '/character-create', params });
  }
}

async function openOwnWork(
  { user_id: targetUserId, character_form_entry, character_id }: WorkTarget,
  isWanted: () => boolean,
): Promise<void> {
  const { draft, current_version_id } = await apiCreationGetDraft({ params: { targetUserId } });
  if (!isWanted()) return;
  if (draft.mode === AgentMode.Skit) {
    useSkitCreateStore.getState().openForEdit({ draft, skitUserId: targetUserId });
    router.navigate('/skit-create-step2');
    return;
  }
  const hasLiveVersion = current_version_id != null;
  useCharacterCreateStore.getState().openForEdit({ draft, targetUserId, hasLiveVersion });
  const params = {
    ...(character_form_entry && { entry: character_form_entry }),
    ...(character_id && {
      characterId: character_id,
      characterIdType: CharacterCreateIdType.BoundAgent,
    }),
  };
  router.navigate({ pathname: '/character-create', params });
}
