import { useEffect, useEffectEvent, useState } from 'react';
import { refreshEnergyFromServer } from '@/platform/energy/energyBalances';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { showFailure } from '@/platform/server/showFailure';
import { MEDITATION_CONFIG } from '@/shared/energy/meditation';
import { T } from '@/shared/i18n/translate';
import { message } from '@/ui/overlays/toast/message';
import { apiConfessionsPurify } from '../api';

const COST = MEDITATION_CONFIG.PURIFICATION_COST;

type Stage =
  /** The server hasn't responded yet. */
  | 'pending'
  | 'granted'
  /**
   * The request was rejected or its response was lost, so the post and the balance are being
   * reloaded.
   */
  | 'checking';

/**
 * The animation covers the page, so it is hidden if the server hasn't responded after this time.
 */
const MAX_WAIT_MS = 5000;

type PurificationOptions = {
  postId?: string;
  /** Whether the caller shows an animation, which calls `finish` when it ends. */
  isAnimated: boolean;
  onPurified: () => void;
  reload: () => unknown;
};

export function usePurification({ postId, isAnimated, onPurified, reload }: PurificationOptions) {
  const [run, setRun] = useState<{ postId: string; stage: Stage }>();
  const stage = run && run.postId === postId ? run.stage : undefined;
  const [isLate, setIsLate] = useState(false);
  const isAnimationShown = isAnimated && !isLate && (stage === 'pending' || stage === 'granted');

  const finish = () => {
    setRun(undefined);
    onPurified();
    message.success(T('净化完成，您已获得救赎，从放下到寻找平静！'));
  };
  const finishUnlessAnimated = useEffectEvent(() => {
    if (!isAnimationShown) finish();
  });
  // Runs as an effect, so that no message appears after the page has closed.
  useEffect(() => {
    if (stage === 'granted') finishUnlessAnimated();
  }, [stage]);

  useEffect(() => {
    if (stage !== 'pending') return;
    setIsLate(false);
    const timer = setTimeout(() => setIsLate(true), MAX_WAIT_MS);
    return () => clearTimeout(timer);
  }, [stage]);

  const purify = async (): Promise<void> => {
    if (stage) return;
    if (!postId) {
      message.warning(T('净化前请先创建帖子'));
      return;
    }
    const { energy_total, subtractEnergyTotal } = useEnergyStore.getState();
    if (energy_total < COST) {
      message.error(T('净化能量不足'));
      return;
    }
    setRun({ postId, stage: 'pending' });
    subtractEnergyTotal(COST);
    try {
      await apiConfessionsPurify({ params: { id: postId } });
    } catch (error) {
      showFailure(error, '净化失败');
      setRun({ postId, stage: 'checking' });
      await Promise.allSettled([refreshEnergyFromServer().catch(restoreShownBalance), reload()]);
      setRun(undefined);
      return;
    }
    setRun({ postId, stage: 'granted' });
    refreshEnergyFromServer().catch(() => {}); // if this fails, the shown balance is still correct
  };

  return { stage, isAnimationShown, purify, finish };
}

/**
 * Adds the cost to the balance again if the balance can't be reloaded. A failed purification has
 * most likely cost nothing.
 */
function restoreShownBalance(error: unknown): void {
  if (!isSignedOutError(error)) useEnergyStore.getState().addEnergyTotal(COST);
}
