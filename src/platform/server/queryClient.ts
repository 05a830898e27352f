import { QueryClient } from '@tanstack/react-query';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';

/** Caches server responses for `useQuery`. */
export const queryClient = new QueryClient({
  defaultOptions: {
    // The server client already retries and reports failures. A second layer would show them twice.
    queries: { retry: false, refetchOnWindowFocus: false, networkMode: 'always' },
    mutations: { networkMode: 'always' },
  },
});

registerUserScopedReset(() => queryClient.clear());
