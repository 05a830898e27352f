import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { checkPickRunning } from '../pick/checkPickRunning';
import { useCreationImagePickStore } from '../pick/useCreationImagePickStore';

type CropWork<Made> = {
  loadingText: string;
  /**
   * Crops and uploads the image. Must stop before each step that saves something if `isWanted`
   * returns false.
   */
  make: (isWanted: () => boolean) => Promise<Made | null>;
  /** Receives the result. Isn't called if the page is no longer in front. */
  deliver: (result: Made) => void;
};

/** The common part of both crop pages. Ignores results that arrive after the page has closed. */
export function useCropPage(pickId: number) {
  const navigation = useNavigation();
  const guard = usePressGuard();
  const [isBusy, setIsBusy] = useState(false);
  const [pageClosed] = useState(() => new PromiseDefer<null>());
  usePageClosed(() => pageClosed.resolve(null));

  const isWanted = () =>
    !pageClosed.isSettled && useCreationImagePickStore.getState().pickId === pickId;

  const run = <Made>({ loadingText, make, deliver }: CropWork<Made>) =>
    guard(async () => {
      // A second tap on the confirm button can arrive while the page is closing.
      if (!navigation.isFocused() || !checkPickRunning(pickId)) return;
      setIsBusy(true);
      const result = await withLoading(loadingText, () =>
        Promise.race([make(isWanted), pageClosed.promise]),
      ).catch((error) => {
        showFailure(error, (reason) => `裁剪失败：${reason}`);
        return null;
      });
      setIsBusy(false);
      if (result !== null && navigation.isFocused()) deliver(result);
    });

  const leave = () => {
    if (navigation.isFocused()) routerBackOrReplace();
  };

  const leaveUnreadable = () => {
    message.error('无法读取图片尺寸');
    leave();
  };

  return { isBusy, run, leave, leaveUnreadable };
}
