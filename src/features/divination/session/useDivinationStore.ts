import { create } from 'zustand';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { UserId } from '@/shared/account/session';
import type { DivinationId } from '@/shared/divination/records';
import type { YaoValue, YinYang } from '@/shared/divination/vocabulary';
import { calculateYaoValue, coinsForYaoValue, simulateCoinToss } from './coins';

export const TOTAL_TOSSES = 6;
/** The last toss is seen before the hexagram is there. */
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
  /** The lines that this divination repeats; chance decides those that are missing. */
  presetPrimaryYaoValues: readonly (YaoValue | null)[];
};

export type DivinationSession = {
  divinationId: DivinationId;
  question: string;
  /** Missing while a guest's. */
  askerId?: UserId;
  startTime: number;
  coinTossResults: CoinTossResult[];
  hexagramReuse?: HexagramReuse;
  /** Bottom line first; there from shortly after the last toss. */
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

/** The divination in progress. It lasts as long as the app runs, also when a session runs out. */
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

    const preset = hexagramReuse?.presetPrimaryYaoValues[index];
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

// A guest's divination goes to whoever signs in; anybody else's waits for its asker alone.
useGlobalAuthStore.subscribe(({ authData }) => {
  const userId = authData?.user.user_id;
  const { currentSession, endSession } = useDivinationStore.getState();
  if (userId === undefined || !currentSession) return;
  const { askerId } = currentSession;
  if (askerId === undefined) {
    useDivinationStore.setState({ currentSession: { ...currentSession, askerId: userId } });
  } else if (String(askerId) !== String(userId)) endSession();
});
