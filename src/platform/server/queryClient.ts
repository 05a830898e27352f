import { QueryClient } from '@tanstack/react-query';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';

/** Keeps answers of the server for `useQuery`. */
export const queryClient = new QueryClient({
  defaultOptions: {
    // The server client retries, and it reports each failure: a second layer would toast again.
    queries: { retry: false, refetchOnWindowFocus: false, networkMode: 'always' },
    mutations: { networkMode: 'always' },
  },
});

registerUserScopedReset(() => queryClient.clear());
