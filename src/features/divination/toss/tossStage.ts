import { useWindowDimensions } from 'react-native';

const PAGE_MARGINS = 40;

/** The stage is never told the result of a toss. */
export type TossPresentationHandle = {
  isReady: () => boolean;
  beginHold: () => void;
  /** The hold was too short. */
  cancelHold: () => void;
  /** Ends when the coins have landed. */
  completeHold: () => Promise<void>;
};

export function useTossStageSize() {
  const width = useWindowDimensions().width - PAGE_MARGINS;
  return { width, height: (width * 9) / 16 };
}
