import { QueryClient } from '@tanstack/react-query';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';

/** Caches server responses for `useQuery`. */
export const queryClient = new QueryClient({
  defaultOptions: {
    // `apiClient` already retries and reports failures. A second layer of retries would report them
    // again.
    queries: { retry: false, refetchOnWindowFocus: false, networkMode: 'always' },
    mutations: { networkMode: 'always' },
  },
});

registerUserScopedReset(() => queryClient.clear());
