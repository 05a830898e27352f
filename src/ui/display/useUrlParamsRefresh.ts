import { useLocalSearchParams } from 'expo-router';
import { useEffect } from 'react';

export const DEFAULT_URL_PARAMS_REFRESH_KEY = '__URL_PARAMS_REFRESH_COUNT__';

/**
 * Calls `refresh` whenever the page gets a new value for the route parameter named by `refreshKey`.
 */
export function useUrlParamsRefresh(
  refresh: () => void,
  { refreshKey = DEFAULT_URL_PARAMS_REFRESH_KEY }: { refreshKey?: string } = {},
): void {
  const value = useLocalSearchParams()[refreshKey]?.toString();

  useEffect(() => {
    if (!value) return;
    console.debug(`====[useUrlParamsRefresh] URL参数变化，触发刷新: ${refreshKey}=${value}`);
    refresh();
  }, [value]);
}
