import { router, useNavigation } from 'expo-router';
import { useRef, useState } from 'react';
import { showTapFailure } from '@/platform/server/showFailure';
import type { DivinationCreateResult } from '@/shared/divination/records';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { hasReadDivinationGuide, markDivinationGuideAsRead } from '../session/storedFlags';
import { type HexagramReuse, useDivinationStore } from '../session/useDivinationStore';
import { createDivination } from './createDivination';
import { READ_BEFORE_DIVINATION_CONTENT } from './guide';
import { saveLastQuestion } from './lastQuestion';

/**
 * Shows the guide and, once the user confirms it, creates a divination and opens its first step.
 */
export function useStartDivination() {
  const navigation = useNavigation();
  const guard = usePressGuard();
  const [isCreating, setIsCreating] = useState(false);
  const closeGuide = useRef<() => void>(undefined);
  usePageClosed(() => closeGuide.current?.());

  const create = async (question: string, isWanted: () => boolean) => {
    setIsCreating(true);
    try {
      const { divination_id, hexagram_reuse } = await createDivination(question);
      const { currentSession, startNewSession } = useDivinationStore.getState();
      // If the user has left, the new divination doesn't replace the one in progress.
      if (currentSession && !isWanted()) return;
      startNewSession(divination_id, question, {
        hexagramReuse: hexagram_reuse && toHexagramReuse(hexagram_reuse),
      });
    } catch (error) {
      showTapFailure(error, (reason) => `开始占卜失败：${reason}`);
      throw error;
    } finally {
      setIsCreating(false);
    }
    if (isWanted()) router.navigate('/enter-mind');
  };

  const start = async (question: string) => {
    const hasRead = await hasReadDivinationGuide();
    if (!navigation.isFocused()) return;
    let isCancelled = false;
    closeGuide.current = dialog.confirm({
      title: '阅读占卜指南',
      content: READ_BEFORE_DIVINATION_CONTENT,
      confirmText: '我已准备好开始',
      cancelText: '取消',
      ...(!hasRead && { countdownSeconds: 10, countdownText: '请先阅读 [seconds] 秒' }),
      onConfirm: async () => {
        if (!hasRead) await markDivinationGuideAsRead();
        await saveLastQuestion(question);
        await create(question, () => !isCancelled && navigation.isFocused());
      },
      onCancel: () => {
        isCancelled = true;
      },
    });
  };
  return {
    isCreating,
    startDivination: (question: string) => guard(() => !isCreating && start(question)),
  };
}

function toHexagramReuse(
  reuse: NonNullable<DivinationCreateResult['hexagram_reuse']>,
): HexagramReuse {
  return {
    sourceDivinationId: reuse.source_divination_id,
    sourceAt: reuse.source_at,
    clusterAttempt: reuse.cluster_attempt,
    presetPrimaryYaoValues: reuse.primary_yao_values,
  };
}
