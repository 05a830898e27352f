import { useState } from 'react';

/** Returns whether a refresh is running and a function that starts one. */
export function useRefreshing(onRefresh: () => unknown): [boolean, () => Promise<void>] {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    try {
      await onRefresh();
    } catch {
      // `onRefresh` reports its own failures.
    } finally {
      setRefreshing(false);
    }
  };
  return [refreshing, refresh];
}
