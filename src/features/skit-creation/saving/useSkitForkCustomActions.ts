import {
  confirmForkSettingsReset,
  confirmForkSettingsSaved,
} from '@/features/creation/fork-settings/confirmForkSettings';
import {
  resetSkitForkInCreateStore,
  saveSkitForkFromCreateStore,
} from '@/features/creation/fork-settings/skitFork';
import { useIsRunning, whileRunning } from '@/features/creation-kit/session/running';
import { useSessionGuard } from '@/features/creation-kit/session/useSessionGuard';
import { hasUnsavedChanges } from '@/features/creation-kit/stores/createDraftShelf';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { showFailure } from '@/platform/server/showFailure';
import { AgentMode } from '@/shared/chat/sessions';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { useCloseSkitEditor } from './useCloseSkitEditor';

/** What both steps do with the viewer's own copy of a story, as long as the store holds that copy. */
export function useSkitForkCustomActions({ forkUserId }: { forkUserId: string }) {
  const note = useSessionGuard(useSkitCreateStore);
  const guard = usePressGuard();
  const { closeEditor } = useCloseSkitEditor();
  const saveName = `save copy ${forkUserId}`;
  const resetName = `reset copy ${forkUserId}`;
  const saving = useIsRunning(saveName);
  const resetting = useIsRunning(resetName);
  const isHeld = () => useSkitCreateStore.getState().skitUserId === forkUserId;

  const save = async () => {
    if (!isHeld()) return;
    if (!hasUnsavedChanges(useSkitCreateStore.getState())) {
      message.info('请先修改内容后再保存');
      return;
    }
    const { isSameOpening, isInFront } = note();
    try {
      await whileRunning(saveName, () => saveSkitForkFromCreateStore({ forkUserId }));
    } catch (error) {
      if (isSameOpening()) showFailure('保存失败：', error);
      return;
    }
    if (isInFront()) {
      confirmForkSettingsSaved({
        forkUserId,
        agent_mode: AgentMode.Skit,
        onClose: closeEditor,
        isWanted: isInFront,
      });
    } else if (isSameOpening()) {
      message.success('设定已保存');
    }
  };

  const reset = async () => {
    if (!isHeld()) return;
    const { isSameOpening } = note();
    try {
      const isReset = await whileRunning(resetName, () =>
        resetSkitForkInCreateStore({ forkUserId }),
      );
      if (isReset) message.info('已重置为最新版本设定，保存后生效');
    } catch (error) {
      if (isSameOpening()) showFailure('重置失败：', error);
    }
  };

  return {
    saving,
    resetting,
    handleSaveSettings: () => guard(save),
    handleResetSettings: () =>
      confirmForkSettingsReset({ busy: saving || resetting, onConfirm: () => guard(reset) }),
  };
}
