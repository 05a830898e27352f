import { create } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { meditationConfig } from './meditationConfig';

type Meditation = {
  isMeditating: boolean;
  startTime: number | null;
  /** The length of the last finished hold in whole seconds. */
  currentDuration: number;
  /** A hold that was long enough, but that the server has not confirmed yet. */
  unsentHold: { startTime: number; durationSeconds: number } | null;
  isSending: boolean;
  hasFailed: boolean;
  /** The energy that the last hold earned, until the animation has shown it. */
  energyGained: number | null;
};

type MeditationState = Meditation & {
  startMeditation: () => void;
  /** Ends the hold. Returns its length in whole seconds, or 0 if there is none. */
  stopMeditation: () => number;
  isDurationSufficient: () => boolean;
  reset: () => void;
};

const INITIAL_STATE: Meditation = {
  isMeditating: false,
  startTime: null,
  currentDuration: 0,
  unsentHold: null,
  isSending: false,
  hasFailed: false,
  energyGained: null,
};

export const secondsSince = (startTime: number) => Math.floor((Date.now() - startTime) / 1000);

/** The current meditation. An unsent hold survives leaving the page and an expired session. */
export const useMeditationStore = create<MeditationState>()((set, get) => ({
  ...INITIAL_STATE,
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
  reset: () => set(INITIAL_STATE),
}));

registerOtherUserReset(() => useMeditationStore.getState().reset());
