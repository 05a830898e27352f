import { create } from 'zustand';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { UserId } from '@/shared/account/session';
import type { DivinationId } from '@/shared/divination/records';
import type { YaoValue, YinYang } from '@/shared/divination/vocabulary';
import { calculateYaoValue, coinsForYaoValue, simulateCoinToss } from './coins';

export const TOTAL_TOSSES = 6;
/** The delay between the last toss and the moment when the session gets its `yaoValues`. */
const HEXAGRAM_DELAY_MS = 500;

export type CoinTossResult = {
  /** 0 is the bottom line. */
  index: number;
  coins: YinYang[];
  yaoValue: YaoValue;
  timestamp: number;
};

export type HexagramReuse = {
  sourceDivinationId: DivinationId;
  sourceAt: number | string;
  clusterAttempt: number;
  /**
   * The lines of the earlier divination, which the tosses repeat. A missing line is tossed at
   * random.
   */
  presetPrimaryYaoValues?: readonly (YaoValue | null)[] | null;
};

export type DivinationSession = {
  divinationId: DivinationId;
  question: string;
  /** Missing while the divination belongs to a guest. */
  askerId?: UserId;
  startTime: number;
  coinTossResults: CoinTossResult[];
  hexagramReuse?: HexagramReuse;
  /** The lines from bottom to top. Set shortly after the last toss. */
  yaoValues?: YaoValue[];
};

type DivinationState = {
  currentSession: DivinationSession | null;
  startNewSession: (
    divinationId: DivinationId,
    question: string,
    options?: { hexagramReuse?: HexagramReuse },
  ) => void;
  endSession: () => void;
  performCoinToss: () => void;
  generateHexagram: () => void;
};

/** The divination in progress. It survives an expired session, but not a restart of the app. */
export const useDivinationStore = create<DivinationState>()((set, get) => ({
  currentSession: null,

  startNewSession: (divinationId, question, { hexagramReuse } = {}) =>
    set({
      currentSession: {
        divinationId,
        question,
        askerId: useGlobalAuthStore.getState().authData?.user.user_id,
        startTime: Date.now(),
        coinTossResults: [],
        hexagramReuse,
      },
    }),
  endSession: () => set({ currentSession: null }),

  performCoinToss: () => {
    const { currentSession } = get();
    if (!currentSession) throw new Error('⚠️ 没有活跃的占卜会话');
    const { coinTossResults, hexagramReuse } = currentSession;
    const index = coinTossResults.length;
    if (index >= TOTAL_TOSSES) throw new Error('⚠️ 已完成所有投掷，无法继续');

    const preset = hexagramReuse?.presetPrimaryYaoValues?.[index];
    const coins = preset ? coinsForYaoValue(preset) : simulateCoinToss();
    const toss = { index, coins, yaoValue: calculateYaoValue(coins), timestamp: Date.now() };
    set({ currentSession: { ...currentSession, coinTossResults: [...coinTossResults, toss] } });
    if (index + 1 === TOTAL_TOSSES) setTimeout(() => get().generateHexagram(), HEXAGRAM_DELAY_MS);
  },
  generateHexagram: () => {
    const { currentSession } = get();
    if (currentSession?.coinTossResults.length !== TOTAL_TOSSES) return;
    const yaoValues = currentSession.coinTossResults.map(({ yaoValue }) => yaoValue);
    set({ currentSession: { ...currentSession, yaoValues } });
  },
}));

// Assigns a guest's divination to the user who signs in. Any other divination ends when a different
// user signs in.
useGlobalAuthStore.subscribe(({ authData }) => {
  const userId = authData?.user.user_id;
  const { currentSession, endSession } = useDivinationStore.getState();
  if (userId === undefined || !currentSession) return;
  const { askerId } = currentSession;
  if (askerId === undefined) {
    useDivinationStore.setState({ currentSession: { ...currentSession, askerId: userId } });
  } else if (String(askerId) !== String(userId)) endSession();
});
