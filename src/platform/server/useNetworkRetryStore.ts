import { create } from 'zustand';
import { subscribeApiClientRetry } from './transientRetry';

/** The banner appears only if a retry or a write takes longer than this. */
const NETWORK_RETRY_INDICATOR_DELAY_MS = 4000;

type NetworkRetryState = {
  activeRetryCount: number;
  indicatorVisible: boolean;
  /** Whether the banner has appeared for a write, not only for repeated reads. */
  isWrite: boolean;
};

const timers = new Map<string, ReturnType<typeof setTimeout>>();

export const useNetworkRetryStore = create<NetworkRetryState>()((set) => {
  const showIndicator = (requestId: string, isWrite: boolean) => {
    timers.delete(requestId);
    set((state) => ({
      indicatorVisible: state.activeRetryCount > 0,
      isWrite: state.isWrite || isWrite,
    }));
  };

  subscribeApiClientRetry((event) => {
    const { requestId } = event;
    if (event.type === 'started') {
      const show = () => showIndicator(requestId, event.isWrite);
      timers.set(requestId, setTimeout(show, NETWORK_RETRY_INDICATOR_DELAY_MS));
      set((state) => ({ activeRetryCount: state.activeRetryCount + 1 }));
      return;
    }
    clearTimeout(timers.get(requestId));
    timers.delete(requestId);
    set((state) => {
      const activeRetryCount = Math.max(0, state.activeRetryCount - 1);
      const isOver = activeRetryCount === 0;
      return {
        activeRetryCount,
        indicatorVisible: state.indicatorVisible && !isOver,
        isWrite: state.isWrite && !isOver,
      };
    });
  });

  return { activeRetryCount: 0, indicatorVisible: false, isWrite: false };
});
