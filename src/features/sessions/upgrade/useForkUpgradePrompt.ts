import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { trackReport } from '@/platform/analytics/track';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { getStoredStringIds, markStoredStringIds } from '@/platform/storage/storedStringIds';
import { TrackEventType } from '@/shared/analytics/events';
import type { ChatSessionPeer } from '@/shared/chat/session-info';
import { ColorTone } from '@/shared/color-tone';
import { FORK_UPGRADE_LOSE_CUSTOM_HINT } from '@/shared/creation/hints';
import { useNewest } from '@/ui/hooks/useNewest';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useTheme } from '@/ui/theme/useTheme';
import { nameForkKind } from './forkUpgradeTexts';
import { upgradeFork } from './upgradeFork';

const MAX_ANSWERED_IDS = 200;

type ForkUpgrade = Pick<
  ChatSessionPeer,
  | 'upgrade_available'
  | 'upgrade_target_version_id'
  | 'upgrade_target_public_version_id'
  | 'upgrade_target_is_pending_review'
  | 'agent_mode'
  | 'fork_last_edited_at'
> & {
  current_user_id?: string | number;
  session_id?: string;
  to_user_id?: string;
  on_after_upgrade: () => unknown;
};

/** Offers to upgrade the user's copy of a work. Each version is offered until the user answers. */
export function useForkUpgradePrompt(upgrade: ForkUpgrade): void {
  const isFocused = useIsFocused();
  const isDialogOpen = useDialogStore((state) => state.visible);
  const askedId = useRef<string>(undefined);
  const theme = useTheme().dark ? ColorTone.Dark : undefined;
  const newest = useNewest({ ...upgrade, theme });
  const promptId = buildForkUpgradePromptId(upgrade);

  useEffect(() => {
    if (!isFocused || isDialogOpen || !promptId || promptId === askedId.current) return;
    let isCurrent = true;
    void wasAnswered(promptId).then((isAnswered) => {
      if (!isCurrent || isAnswered) return;
      askedId.current = promptId;
      askToUpgrade(promptId, newest.current);
    });
    return () => {
      isCurrent = false;
    };
  }, [isFocused, isDialogOpen, promptId]);
}

/** Returns null if there is no upgrade to offer. */
function buildForkUpgradePromptId({
  upgrade_available,
  current_user_id,
  session_id,
  to_user_id,
  upgrade_target_version_id,
}: ForkUpgrade): string | null {
  const parts = [current_user_id, to_user_id, upgrade_target_version_id];
  return upgrade_available && session_id && parts.every(Boolean) ? parts.join(':') : null;
}

async function wasAnswered(promptId: string): Promise<boolean> {
  try {
    return (await getStoredStringIds(STORAGE_KEYS.SHOWN_FORK_UPGRADE_TARGET_IDS)).has(promptId);
  } catch {
    return false; // asking twice is better than never asking
  }
}

async function rememberAnswer(promptId: string): Promise<void> {
  const key = STORAGE_KEYS.SHOWN_FORK_UPGRADE_TARGET_IDS;
  await markStoredStringIds(key, [promptId], MAX_ANSWERED_IDS).catch(() => {});
}

function askToUpgrade(promptId: string, upgrade: ForkUpgrade & { theme?: ColorTone }): void {
  trackReport({ event: TrackEventType.Expose, name: '复刻升级版本弹框' });
  dialog.confirm({
    ...describeUpgrade(upgrade),
    theme: upgrade.theme,
    cancelText: '暂不',
    confirmText: '更新',
    dismissable: false,
    onCancel: (isAnswer) => {
      if (!isAnswer) return;
      void rememberAnswer(promptId);
      trackReport({ event: TrackEventType.Click, name: '暂不升级复刻版本' });
    },
    onConfirm: async () => {
      await rememberAnswer(promptId);
      trackReport({ event: TrackEventType.Click, name: '确认升级复刻版本' });
      const { session_id = '', to_user_id = '', upgrade_target_version_id } = upgrade;
      const targetVersionId = upgrade_target_version_id ?? '';
      await upgradeFork(
        { sessionId: session_id, toUserId: to_user_id, targetVersionId },
        upgrade.on_after_upgrade,
      );
    },
  });
}

function describeUpgrade(upgrade: ForkUpgrade): { title: string; content: string } {
  const kind = nameForkKind(upgrade.agent_mode);
  const number = upgrade.upgrade_target_public_version_id;
  const version = number ? `v${number}` : '新版本';
  const which = upgrade.upgrade_target_is_pending_review ? '作者的审核中版本' : '最新版本';
  const hint = upgrade.fork_last_edited_at ? `\n\n${FORK_UPGRADE_LOSE_CUSTOM_HINT}` : '';
  return {
    title: `${kind}版本已更新`,
    content: `当前${kind}仍为旧版，${which}为 ${version}。同步后立绘/背景、设定等会用于后续对话，历史消息不会改写。${hint}`,
  };
}
