import { create } from 'zustand';

const useRunningStore = create<{ running: readonly string[] }>()(() => ({ running: [] }));

/**
 * For work that outlives its page, such as a publish: who leaves the page and comes back finds it
 * still going on, and doesn't begin it twice.
 */
export async function whileRunning<T>(name: string, work: () => Promise<T>): Promise<T> {
  useRunningStore.setState(({ running }) => ({ running: [...running, name] }));
  try {
    return await work();
  } finally {
    useRunningStore.setState(({ running }) => {
      const own = running.indexOf(name);
      return { running: running.filter((_, index) => index !== own) };
    });
  }
}

export function isRunning(name: string): boolean {
  return useRunningStore.getState().running.includes(name);
}

export function useIsRunning(name: string): boolean {
  return useRunningStore(({ running }) => running.includes(name));
}
