import { type QueryKey, useQuery } from '@tanstack/react-query';
import { env } from '@/platform/env/env';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';

export const notifyConfig = { unreadCountPollingInterval: env.IS_DEBUG ? 30_000 : 600_000 };

export type UnreadRequestOptions = {
  enabled?: boolean;
  pollingInterval?: number;
  pollingWhenHidden?: boolean;
};

/** By default, loads when the page comes to the front and polls only while it stays there. */
export function useUnreadRequest<Result>(
  queryKey: QueryKey,
  load: () => Promise<Result>,
  {
    enabled = true,
    pollingInterval = notifyConfig.unreadCountPollingInterval,
    pollingWhenHidden = false,
  }: UnreadRequestOptions,
) {
  const isAuthenticated = useGlobalAuthStore((state) => state.isAuthenticated);
  const isShown = useFocusedForeground();
  const {
    data,
    isLoading: loading,
    error,
    refetch: refresh,
  } = useQuery({
    queryKey,
    queryFn: load,
    enabled: enabled && isAuthenticated && (isShown || pollingWhenHidden),
    refetchInterval: pollingInterval,
    refetchIntervalInBackground: pollingWhenHidden,
  });
  return { data, loading, error, refresh };
}
