import { useState } from 'react';

/** Gives whether a refresh runs and the way to start one; a failed refresh just ends. */
export function useRefreshing(onRefresh: () => unknown): [boolean, () => Promise<void>] {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    try {
      await onRefresh();
    } catch {
      // Whoever loads reports its own failure.
    } finally {
      setRefreshing(false);
    }
  };
  return [refreshing, refresh];
}
