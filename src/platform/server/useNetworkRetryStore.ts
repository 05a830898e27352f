import { create } from 'zustand';
import { subscribeApiClientRetry } from './transientRetry';

/** The banner appears only if a retry or a write takes longer than this. */
const NETWORK_RETRY_INDICATOR_DELAY_MS = 4000;

type NetworkRetryState = {
  activeCallCount: number;
  indicatorVisible: boolean;
  /** Whether the banner has appeared for a write, not only for repeated reads. */
  isWrite: boolean;
};

const timers = new Map<string, ReturnType<typeof setTimeout>>();

export const useNetworkRetryStore = create<NetworkRetryState>()((set) => {
  const showIndicator = (requestId: string, isWrite: boolean) => {
    timers.delete(requestId);
    set((state) => ({
      indicatorVisible: state.activeCallCount > 0,
      isWrite: state.isWrite || isWrite,
    }));
  };

  subscribeApiClientRetry((event) => {
    const { requestId } = event;
    if (event.type === 'started') {
      const show = () => showIndicator(requestId, event.isWrite ?? false);
      timers.set(requestId, setTimeout(show, NETWORK_RETRY_INDICATOR_DELAY_MS));
      set((state) => ({ activeCallCount: state.activeCallCount + 1 }));
      return;
    }
    clearTimeout(timers.get(requestId));
    timers.delete(requestId);
    set((state) => {
      const activeCallCount = Math.max(0, state.activeCallCount - 1);
      const isOver = activeCallCount === 0;
      return {
        activeCallCount,
        indicatorVisible: state.indicatorVisible && !isOver,
        isWrite: state.isWrite && !isOver,
      };
    });
  });

  return { activeCallCount: 0, indicatorVisible: false, isWrite: false };
});
