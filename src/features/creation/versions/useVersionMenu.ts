import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { ColorTone } from '@/shared/color-tone';
import type { CreationVersionItem } from '@/shared/creation/blueprint';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { askDialog } from '@/ui/overlays/dialog/askDialog';
import { apiCreationRestoreDraftFromVersion } from '../publish/api';
import type { SwitchDraft } from '../publish/useDraftSwitch';
import { apiCreationListVersions } from './api';

export type VersionMenuOptions = {
  targetUserId: string;
  switchDraft: SwitchDraft;
};

export function useVersionMenu({ targetUserId, switchDraft }: VersionMenuOptions) {
  const [isOpen, setIsOpen] = useState(false);
  const [loading, setLoading] = useState(false);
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
      showFailure(error);
    }
    setLoading(false);
  };

  const restore = async ({ version_id }: CreationVersionItem) => {
    const isConfirmed = await askDialog({
      title: '切换到该版本',
      content:
        '将以该版本快照覆盖当前创作草稿并保存到服务端，当前未同步的草稿修改将丢失。是否继续？',
      confirmText: '继续',
      cancelText: '取消',
      theme: ColorTone.Dark,
    });
    if (!isConfirmed) return;
    const bodyParams = { creationVersionId: version_id };
    await switchDraft({
      send: (target, options) =>
        apiCreationRestoreDraftFromVersion({ ...target, bodyParams }, options),
      isDone: (_, isNewDraft) => isNewDraft,
      busyText: '正在加载草稿…',
      successText: '已用该版本覆盖草稿',
    });
  };

  return {
    isOpen,
    loading,
    versions,
    open: () => guard(open),
    close: () => setIsOpen(false),
    restore: (version: CreationVersionItem) => {
      setIsOpen(false);
      void guard(() => restore(version));
    },
  };
}
