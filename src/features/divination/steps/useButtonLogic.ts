import { useRef } from 'react';
import { lightImpact } from '@/platform/device/haptics';
import { sleep } from '@/shared/util/timing';
import { message } from '@/ui/overlays/toast/message';

const IDLE = -1;
const HELD = 0;
/** Two presses or releases within this time count as simultaneous. */
const TOGETHER_MS = 100;

type ButtonLogicOptions = {
  isDual: boolean;
  /** Returns false to reject the press. */
  onButtonPress?: () => boolean;
  onButtonPressOut: (heldSeconds: number) => void;
};

/** Handles the hold of one button, or of two that have to be held and released together. */
export function useButtonLogic({ isDual, onButtonPress, onButtonPressOut }: ButtonLogicOptions) {
  // For each button: idle, held, or the seconds that it was held before its release.
  const holds = useRef([IDLE, IDLE]);

  const remindOfOther = async () => {
    await sleep(TOGETHER_MS);
    if (holds.current.filter((hold) => hold !== IDLE).length !== 1) return;
    message.info('Please press and hold the other button simultaneously.', {
      duration: -1,
      showDismiss: false,
    });
  };

  const handleButtonPressIn = (index: number): boolean => {
    const isReal = !isDual || holds.current[1 - index] !== IDLE;
    if (isReal && onButtonPress?.() === false) return false;
    lightImpact();
    if (isDual) {
      holds.current[index] = HELD;
      void remindOfOther();
    }
    return true;
  };

  const handleButtonPressOut = async (index: number, heldSeconds: number): Promise<void> => {
    lightImpact();
    if (!isDual) {
      onButtonPressOut(heldSeconds);
      return;
    }
    holds.current[index] = heldSeconds;
    await sleep(TOGETHER_MS);
    const both = holds.current;
    if (both.every((hold) => hold === IDLE)) return; // the other button's release has handled both
    holds.current = [IDLE, IDLE];
    if (both.every((hold) => hold > HELD)) {
      onButtonPressOut(Math.min(...both));
      return;
    }
    message.warning('You need to press and hold both buttons simultaneously for divination.', {
      duration: 5000,
    });
  };

  return { handleButtonPressIn, handleButtonPressOut };
}
