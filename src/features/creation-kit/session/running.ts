import { create } from 'zustand';

const useRunningStore = create<{ running: readonly string[] }>()(() => ({ running: [] }));

/**
 * Runs a task that can outlive its page, such as a publish. A reopened page can check with
 * `useIsRunning` whether the task is still in progress.
 */
export async function trackRunning<T>(name: string, task: () => Promise<T>): Promise<T> {
  useRunningStore.setState(({ running }) => ({ running: [...running, name] }));
  try {
    return await task();
  } finally {
    useRunningStore.setState(({ running }) => {
      const ownIndex = running.indexOf(name);
      return { running: running.filter((_, index) => index !== ownIndex) };
    });
  }
}

export function isRunning(name: string): boolean {
  return useRunningStore.getState().running.includes(name);
}

export function useIsRunning(name: string): boolean {
  return useRunningStore(({ running }) => running.includes(name));
}
