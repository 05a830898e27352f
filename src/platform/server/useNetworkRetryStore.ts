import { create } from 'zustand';
import { subscribeApiClientRetry } from './transientRetry';

/** Shorter retries pass unnoticed. */
const NETWORK_RETRY_INDICATOR_DELAY_MS = 4000;

type NetworkRetryState = { activeRetryCount: number; indicatorVisible: boolean };

const timers = new Map<string, ReturnType<typeof setTimeout>>();

export const useNetworkRetryStore = create<NetworkRetryState>()((set) => {
  const showWhileRetrying = (requestId: string) => {
    timers.delete(requestId);
    set((state) => ({ indicatorVisible: state.activeRetryCount > 0 }));
  };

  subscribeApiClientRetry(({ type, requestId }) => {
    if (type === 'started') {
      const show = () => showWhileRetrying(requestId);
      timers.set(requestId, setTimeout(show, NETWORK_RETRY_INDICATOR_DELAY_MS));
      set((state) => ({ activeRetryCount: state.activeRetryCount + 1 }));
      return;
    }
    clearTimeout(timers.get(requestId));
    timers.delete(requestId);
    set((state) => {
      const activeRetryCount = Math.max(0, state.activeRetryCount - 1);
      return { activeRetryCount, indicatorVisible: state.indicatorVisible && activeRetryCount > 0 };
    });
  });

  return { activeRetryCount: 0, indicatorVisible: false };
});
