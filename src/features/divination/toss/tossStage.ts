import { useWindowDimensions } from 'react-native';

const PAGE_MARGINS = 40;

/** Controls the toss animation, which doesn't depend on the result. */
export type TossPresentationHandle = {
  isReady: () => boolean;
  beginHold: () => void;
  /** Called if the hold was too short or the user left the page. */
  cancelHold: () => void;
  /** Resolves when the coins have landed. */
  completeHold: () => Promise<void>;
};

export function useTossStageSize() {
  const width = useWindowDimensions().width - PAGE_MARGINS;
  return { width, height: (width * 9) / 16 };
}
