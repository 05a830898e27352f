import { router } from 'expo-router';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';
import { apiForkCustomGetSettings } from '../fork-settings/api';
import { apiCreationGetDraft } from './api';

export type CreationEditorTarget = {
  /** The work's agent user, or that of the viewer's own copy. */
  user_id: string;
  /** Looked up when it isn't given. */
  agent_mode?: AgentMode;
  /** The viewer's own copy is to be changed, not the work. */
  fork_custom?: boolean;
};

const EDITOR_PATHS = { character: '/character-create', skit: '/skit-create-step2' } as const;

/**
 * Opens the editor that fits, unless `isWanted` says by then that the user has gone elsewhere. When
 * a request fails, nothing has changed.
 */
export async function openCreationEditor(
  { user_id, agent_mode, fork_custom }: CreationEditorTarget,
  isWanted: () => boolean = () => true,
): Promise<void> {
  if (fork_custom) {
    const params = { forkUserId: user_id };
    const mode = agent_mode ?? (await apiForkCustomGetSettings({ params })).agent_mode;
    if (isWanted()) router.navigate({ pathname: EDITOR_PATHS[mode], params });
    return;
  }
  const { draft } = await apiCreationGetDraft({ params: { targetUserId: user_id } });
  if (!isWanted()) return;
  if (draft.mode === AgentMode.Skit) useSkitCreateStore.setState({ draft });
  else useCharacterCreateStore.setState({ draft });
  router.navigate(EDITOR_PATHS[draft.mode]);
}
