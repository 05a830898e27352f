import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { showTapFailure } from '@/platform/server/showFailure';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { withLoading } from '@/ui/overlays/toast/message';
import { type CreationEditorTarget, openCreationEditor } from './openCreationEditor';

export function useOpenCreationEditor() {
  const [opening, setOpening] = useState(false);
  const guard = usePressGuard();
  const navigation = useNavigation();
  const open = async (target: CreationEditorTarget) => {
    setOpening(true);
    try {
      await withLoading('正在打开编辑…', () =>
        openCreationEditor(target, () => navigation.isFocused()),
      );
    } catch (error) {
      showTapFailure(error, (reason) => `打开编辑失败：${reason}`);
    }
    setOpening(false);
  };
  return {
    openCreationEditor: (target: CreationEditorTarget) => guard(() => open(target)),
    opening,
  };
}
