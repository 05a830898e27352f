import { create } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { meditationConfig } from './meditationConfig';

type Meditation = {
  isMeditating: boolean;
  startTime: number | null;
  /** Whole seconds of the last finished hold. */
  currentDuration: number;
  /** A full hold that the server has not confirmed yet. */
  unsentHold: { startTime: number; durationSeconds: number } | null;
  isSending: boolean;
  hasFailed: boolean;
  /** What the last hold has earned, until that has been shown. */
  energyGained: number | null;
};

type MeditationState = Meditation & {
  startMeditation: () => void;
  /** Gives the whole seconds of the hold; 0 when there is none. */
  stopMeditation: () => number;
  isDurationSufficient: () => boolean;
  reset: () => void;
};

const AT_REST: Meditation = {
  isMeditating: false,
  startTime: null,
  currentDuration: 0,
  unsentHold: null,
  isSending: false,
  hasFailed: false,
  energyGained: null,
};

export const secondsSince = (startTime: number) => Math.floor((Date.now() - startTime) / 1000);

/** The meditation in progress. It outlives its page, and a session that runs out. */
export const useMeditationStore = create<MeditationState>()((set, get) => ({
  ...AT_REST,
  startMeditation: () => set({ isMeditating: true, startTime: Date.now(), currentDuration: 0 }),
  stopMeditation: () => {
    const { startTime } = get();
    if (startTime === null) return 0;
    const currentDuration = secondsSince(startTime);
    set({ currentDuration, isMeditating: false, startTime: null });
    return currentDuration;
  },
  isDurationSufficient: () => {
    const { startTime, currentDuration } = get();
    const seconds = startTime === null ? currentDuration : secondsSince(startTime);
    return seconds >= meditationConfig.minDurationSeconds;
  },
  reset: () => set(AT_REST),
}));

registerOtherUserReset(() => useMeditationStore.getState().reset());
