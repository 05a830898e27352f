import { router, useFocusEffect, useNavigation } from 'expo-router';
import { type RefObject, useCallback, useState } from 'react';
import { lightImpact } from '@/platform/device/haptics';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { showFailure } from '@/platform/server/showFailure';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { divinationConfig } from '../session/divinationConfig';
import { requestAskerSignIn } from '../session/requestAskerSignIn';
import { TOTAL_TOSSES, useDivinationStore } from '../session/useDivinationStore';
import { returnToAsk } from '../steps/returnToAsk';
import { apiDivinationsUpdateHexagramResultIds } from './api';
import { resolveMinHoldDuration, type TossVideoDurations } from './resolveMinHoldDuration';
import type { TossPresentationHandle } from './tossStage';

const mode = divinationConfig.toss.presentationMode;
const readSession = () => useDivinationStore.getState().currentSession;
const isComplete = () => readSession()?.coinTossResults.length === TOTAL_TOSSES;

/** Counts each long enough hold as a toss and saves the hexagram after six tosses. */
export function useDivinationToss(stage: RefObject<TossPresentationHandle | null>) {
  const navigation = useNavigation();
  // If all six tosses exist when the page opens, shows the result right away, because the tosses
  // may not have been saved yet.
  const [showResult, setShowResult] = useState(isComplete);
  const [isButtonDisabled, setIsButtonDisabled] = useState(false);
  const [isContinueButtonLoading, setIsContinueButtonLoading] = useState(false);
  const [canSaveLater, setCanSaveLater] = useState(isComplete);
  const [minHoldSeconds, setMinHoldSeconds] = useState(() => resolveMinHoldDuration({ mode }));
  const guard = usePressGuard();

  useFocusEffect(
    useCallback(() => {
      if (!readSession()) {
        message.info('先写下你想问的事，再开始掷币');
        returnToAsk();
      }
      return () => stage.current?.cancelHold();
    }, []),
  );

  const handleButtonPress = (): boolean => {
    if (isComplete()) {
      setShowResult(true);
      return false;
    }
    if (!stage.current?.isReady()) {
      message.info('请等待占卜道具加载完成');
      return false;
    }
    stage.current.beginHold();
    return true;
  };

  const handleButtonPressOut = async (heldSeconds: number) => {
    if (heldSeconds < minHoldSeconds) {
      message.warning('屏住呼吸并多摇几次，才能生成一爻。');
      stage.current?.cancelHold();
      return;
    }
    const divinationId = readSession()?.divinationId;
    setIsButtonDisabled(true);
    await stage.current?.completeHold();
    if (readSession()?.divinationId !== divinationId) {
      setIsButtonDisabled(false);
      return;
    }
    try {
      useDivinationStore.getState().performCoinToss();
      lightImpact();
      setShowResult(true);
    } catch (error) {
      showFailure(error);
      setIsButtonDisabled(false);
    }
  };

  const save = async () => {
    const session = readSession();
    if (!session) return;
    const { divinationId, coinTossResults } = session;
    const saveAfterSignIn = () => guard(save);
    if (requestAskerSignIn(saveAfterSignIn)) {
      setCanSaveLater(true);
      return;
    }
    setIsContinueButtonLoading(true);
    try {
      await apiDivinationsUpdateHexagramResultIds({
        params: { divinationId },
        bodyParams: { primaryYaoValues: coinTossResults.map(({ yaoValue }) => yaoValue) },
      });
    } catch (error) {
      setCanSaveLater(true);
      if (isSignedOutError(error)) {
        if (navigation.isFocused()) requestAskerSignIn(saveAfterSignIn);
      } else {
        showFailure(error, (reason) => `保存卦象失败（${reason}），请重试。`);
      }
      return;
    } finally {
      setIsContinueButtonLoading(false);
    }
    // If the user has left the page, keeps the session, so that the user can return and save the
    // tosses again.
    if (readSession()?.divinationId !== divinationId || !navigation.isFocused()) return;
    setShowResult(false);
    returnToAsk();
    router.push({ pathname: '/interpretation', params: { divinationId } });
    useDivinationStore.getState().endSession();
  };

  return {
    showResult,
    isButtonDisabled,
    isContinueButtonLoading,
    /**
     * Whether the user can close the result without continuing. The next press of the toss button
     * then shows the result again.
     */
    canHideResult: canSaveLater || isContinueButtonLoading,
    handleButtonPress,
    handleButtonPressOut,
    onPresentationReady: (videoDurations: TossVideoDurations) =>
      setMinHoldSeconds(resolveMinHoldDuration({ mode, videoDurations })),
    handleContinue: () => {
      setIsButtonDisabled(false);
      if (isComplete()) void guard(save);
      else setShowResult(false);
    },
    hideResult: () => {
      setIsButtonDisabled(false);
      setShowResult(false);
    },
  };
}
