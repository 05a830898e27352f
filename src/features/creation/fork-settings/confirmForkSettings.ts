import { openChatWithUser } from '@/features/sessions/open-chat/openChatWithUser';
import { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import { FORK_RESET_SETTINGS_HINT } from '@/shared/creation/hints';
import { dialog } from '@/ui/overlays/dialog/dialog';

type SavedDialogOptions = {
  forkUserId: string;
  agent_mode: AgentMode;
  /** Runs just before the story opens. */
  onClose: () => void;
  /** Checked before the story opens. Returns false if the user has left the page. */
  isWanted?: () => boolean;
};

/** Reports that the settings are saved, and offers to open the story with them. */
export function confirmForkSettingsSaved({
  forkUserId,
  agent_mode,
  onClose,
  isWanted,
}: SavedDialogOptions): void {
  dialog.confirm({
    title: '设定已保存',
    content: '是否直接进入该剧本？',
    confirmText: '进入剧本',
    cancelText: '先留在这里',
    theme: ColorTone.Dark,
    style: { alignSelf: 'center', width: 300 },
    dismissBeforeConfirm: true,
    onConfirm: () =>
      openChatWithUser({
        userId: forkUserId,
        immersivePath: '/skit',
        session_mode: agent_mode === AgentMode.Character ? ChatSessionMode.Skit : undefined,
        loadingText: '正在进入剧本…',
        errorPrefix: '进入剧本失败',
        onBeforeNavigate: onClose,
        isWanted,
      }),
  });
}

export function confirmForkSettingsReset(onConfirm: () => void): void {
  dialog.confirm({
    title: '确认重置设定？',
    content: FORK_RESET_SETTINGS_HINT,
    confirmText: '确定重置',
    cancelText: '取消',
    theme: ColorTone.Dark,
    dismissBeforeConfirm: true,
    onConfirm,
  });
}
