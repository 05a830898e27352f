import type { OpeningSource } from '@/features/creation-kit/session/noteOpening';
import { useIsRunning, whileRunning } from '@/features/creation-kit/session/running';
import { useSessionGuard } from '@/features/creation-kit/session/useSessionGuard';
import { showFailure } from '@/platform/server/showFailure';
import type { AgentMode } from '@/shared/chat/sessions';
import type { ForkSettings } from '@/shared/creation/fork-settings';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { apiForkCustomGetBlueprintSettings, apiForkCustomSaveSettings } from './api';
import { confirmForkSettingsReset, confirmForkSettingsSaved } from './confirmForkSettings';

type ForkActionsOptions = {
  forkUserId: string;
  agent_mode: AgentMode;
  /** Holds the draft of the copy. */
  source: OpeningSource;
  /** Runs just before the story opens in place of the editor. */
  onClose: () => void;
  /** Prepares the settings of the original. What it gives puts them into the editor. */
  prepareOriginal: (settings: ForkSettings) => (() => void) | Promise<() => void>;
};

/** What is sent, and what writes its success down. */
type Sending = { settings: ForkSettings; noteSaved: () => void };

/** Saves the viewer's own copy of a work, or puts the original's settings in their place. */
export function useForkActions({
  forkUserId,
  agent_mode,
  source,
  onClose,
  prepareOriginal,
}: ForkActionsOptions) {
  const note = useSessionGuard(source);
  const guard = usePressGuard();
  const saveName = `save copy ${forkUserId}`;
  const resetName = `reset copy ${forkUserId}`;
  const saving = useIsRunning(saveName);
  const resetting = useIsRunning(resetName);

  const save = async (startSending: () => Sending | null) => {
    const { isSameOpening, isInFront } = note();
    const sending = startSending();
    if (!sending) {
      message.info('请先修改内容后再保存');
      return;
    }
    const { settings, noteSaved } = sending;
    try {
      // The copy can be opened again meanwhile, though not saved: the older text could arrive last.
      await whileRunning(saveName, () =>
        apiForkCustomSaveSettings({ params: { forkUserId }, bodyParams: { settings } }),
      );
    } catch (error) {
      if (isSameOpening()) showFailure(error, (reason) => `保存失败：${reason}`);
      return;
    }
    noteSaved();
    if (isInFront()) {
      confirmForkSettingsSaved({ forkUserId, agent_mode, onClose, isWanted: isInFront });
    } else if (isSameOpening()) {
      message.success('设定已保存');
    }
  };

  const reset = async (isSameOpening: () => boolean) => {
    try {
      await whileRunning(resetName, async () => {
        const answer = await apiForkCustomGetBlueprintSettings({ params: { forkUserId } });
        if (!answer?.settings) throw new Error('蓝本设定为空');
        const takeOriginal = await prepareOriginal(answer.settings);
        if (!isSameOpening()) return;
        takeOriginal();
        message.info('已重置为最新版本设定，保存后生效');
      });
    } catch (error) {
      if (isSameOpening()) showFailure(error, (reason) => `重置失败：${reason}`);
    }
  };

  return {
    saving,
    resetting,
    /** `startSending` gives null when there is nothing new to save. */
    save: (startSending: () => Sending | null) => guard(() => save(startSending)),
    askToReset: () => {
      if (saving || resetting) return;
      const { isSameOpening } = note();
      confirmForkSettingsReset(() => guard(() => reset(isSameOpening)));
    },
  };
}
