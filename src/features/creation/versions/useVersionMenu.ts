import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { noteOpening } from '@/features/creation-kit/session/noteOpening';
import { showFailure } from '@/platform/server/showFailure';
import type { AgentMode } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import type { CreationVersionItem } from '@/shared/creation/blueprint';
import { usePressGuard } from '@/ui/controls/usePressGuard';
import { askDialog } from '@/ui/overlays/dialog/askDialog';
import { message } from '@/ui/overlays/toast/message';
import { apiCreationRestoreDraftFromVersion } from '../publish/api';
import { DRAFT_STORES } from '../work-menu/draftStores';
import { apiCreationListVersions } from './api';

export type VersionMenuOptions = {
  mode: AgentMode;
  targetUserId: string;
  /** The saved draft of the work is another one now. */
  onAfterServerMutation: () => unknown;
};

export function useVersionMenu({ mode, targetUserId, onAfterServerMutation }: VersionMenuOptions) {
  const [isOpen, setIsOpen] = useState(false);
  const [loading, setLoading] = useState(false);
  const [restoring, setRestoring] = useState(false);
  const [versions, setVersions] = useState<CreationVersionItem[]>([]);
  const guard = usePressGuard();
  const navigation = useNavigation();

  const open = async () => {
    setLoading(true);
    try {
      const { items } = await apiCreationListVersions({ params: { targetUserId } });
      setVersions(items);
      if (navigation.isFocused()) setIsOpen(true);
    } catch (error) {
      showFailure('', error);
    }
    setLoading(false);
  };

  const restore = async ({ version_id }: CreationVersionItem) => {
    const isSure = await askDialog({
      title: '切换到该版本',
      content:
        '将以该版本快照覆盖当前创作草稿并保存到服务端，当前未同步的草稿修改将丢失。是否继续？',
      confirmText: '继续',
      cancelText: '取消',
      theme: ColorTone.Dark,
    });
    if (!isSure) return;
    const isSameOpening = noteOpening(DRAFT_STORES[mode]);
    setRestoring(true);
    try {
      await apiCreationRestoreDraftFromVersion({
        params: { targetUserId },
        bodyParams: { creationVersionId: version_id },
      });
    } catch (error) {
      showFailure('', error);
      return;
    } finally {
      setRestoring(false);
    }
    // Another work is open by now: this one will be loaded when it is opened again.
    if (!isSameOpening()) return;
    message.success('已用该版本覆盖草稿');
    void onAfterServerMutation();
  };

  return {
    isOpen,
    loading,
    restoring,
    versions,
    open: () => guard(open),
    close: () => setIsOpen(false),
    restore: (version: CreationVersionItem) => {
      setIsOpen(false);
      void guard(() => restore(version));
    },
  };
}
