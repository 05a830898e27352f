import { trackRunning, useIsRunning } from '@/features/creation-kit/session/running';
import { useSessionGuard } from '@/features/creation-kit/session/useSessionGuard';
import {
  type FollowServer,
  hasUnsavedChanges,
  mergeSaved,
} from '@/features/creation-kit/stores/draftTexts';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { makeQuietOptions, type ReadOptions } from '@/platform/server/readOptions';
import { showFailure } from '@/platform/server/showFailure';
import type { AgentMode } from '@/shared/chat/sessions';
import { type ForkSettings, toForkSettings } from '@/shared/creation/fork-settings';
import type { CreationDraft } from '@/shared/creation/types';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { assertNewest, prepareDraftReceiver, sendNewest } from '../publish/assertNewest';
import type { DraftStore } from '../publish/readOpenWork';
import { sendText } from '../publish/sendText';
import {
  apiForkCustomGetBlueprintSettings,
  apiForkCustomGetSettings,
  apiForkCustomSaveSettings,
} from './api';
import { confirmForkSettingsReset, confirmForkSettingsSaved } from './confirmForkSettings';

type ForkActionsOptions<Draft extends CreationDraft> = {
  forkUserId: string;
  agent_mode: AgentMode;
  store: DraftStore<Draft>;
  toDraft: (settings: ForkSettings, options?: ReadOptions) => Draft | Promise<Draft>;
  /** Needed if the server changes the copy on its own. */
  follow?: FollowServer<Draft>;
  /** Puts the settings of the original into the editor. */
  loadReset: (draft: Draft) => void;
  /** Runs just before the story replaces the editor. */
  onClose: () => void;
};

/** Saves the viewer's copy of a work, or resets it to the settings of the original. */
export function useForkActions<Draft extends CreationDraft>({
  forkUserId,
  agent_mode,
  store,
  toDraft,
  follow,
  loadReset,
  onClose,
}: ForkActionsOptions<Draft>) {
  const captureSession = useSessionGuard(store);
  const guard = usePressGuard();
  const saveName = `save copy ${forkUserId}`;
  const resetName = `reset copy ${forkUserId}`;
  const saving = useIsRunning(saveName);
  const resetting = useIsRunning(resetName);
  const params = { forkUserId };

  const readSaved = async () => {
    const options = makeQuietOptions();
    const response = await apiForkCustomGetSettings({ params }, options);
    return response?.settings ? toDraft(response.settings, options) : null;
  };

  const save = async () => {
    const { isSameOpening, isInFront } = captureSession();
    const state = store.getState();
    if (!hasUnsavedChanges(state)) {
      message.info('请先修改内容后再保存');
      return;
    }
    const { workKey, startSaving } = state;
    const work = { store, workId: forkUserId, workKey };
    const send = async () => {
      const savedNow = await readSaved().catch((error) => {
        if (isSignedOutError(error)) throw error; // the save would be sent in the next user's name
        // Other errors are ignored here. If they persist, the save below most likely fails, too, and
        // reports them.
        return null;
      });
      if (savedNow) assertNewest(work, savedNow);
      // Text that was typed after the tap stays unsaved.
      const { draft } =
        savedNow && follow ? mergeSaved<Draft>(state, savedNow, follow).texts : state;
      await sendText(
        () => startSaving(draft, workKey),
        () =>
          apiForkCustomSaveSettings({ params, bodyParams: { settings: toForkSettings(draft) } }),
      );
      return true;
    };
    try {
      // `trackRunning` also disables the save button of a reopened page while this save runs.
      // Otherwise, the older text could reach the server last.
      if (!(await sendNewest(() => trackRunning(saveName, send)))) return;
    } catch (error) {
      if (isSameOpening()) showFailure(error, (reason) => `保存失败：${reason}`);
      return;
    }
    // The server may adapt the settings, so its version becomes the saved one.
    const receiveSaved = prepareDraftReceiver(work);
    readSaved().then(
      (saved) => saved && receiveSaved(saved),
      () => {},
    );
    if (isInFront()) {
      confirmForkSettingsSaved({ forkUserId, agent_mode, onClose, isWanted: isInFront });
    } else if (isSameOpening()) {
      message.success('设定已保存');
    }
  };

  const reset = async (isSameOpening: () => boolean) => {
    try {
      await trackRunning(resetName, async () => {
        const response = await apiForkCustomGetBlueprintSettings({ params });
        if (!response?.settings) throw new Error('蓝本设定为空');
        const draft = await toDraft(response.settings);
        if (!isSameOpening()) return;
        loadReset(draft);
        message.info('已重置为最新版本设定，保存后生效');
      });
    } catch (error) {
      if (isSameOpening()) showFailure(error, (reason) => `重置失败：${reason}`);
    }
  };

  return {
    saving,
    resetting,
    save: () => guard(save),
    askToReset: () => {
      if (saving || resetting) return;
      const { isSameOpening } = captureSession();
      confirmForkSettingsReset(() => guard(() => reset(isSameOpening)));
    },
  };
}
