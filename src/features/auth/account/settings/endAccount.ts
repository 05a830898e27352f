import { isSignedOutError } from '@/platform/server/ApiClientError';
import { readCaller } from '@/platform/server/caller';
import { apiUsersGetMe } from '@/platform/user/api';
import { apiUsersDelete } from '../api';

/** Deletes the account for good. When the answer gets lost, a session that is refused tells of it. */
export function endAccount(): Promise<void> {
  return apiUsersDelete({
    isDone: async (options) => {
      // A user who has left, or the next one, ends the session as well, which says nothing.
      const hasLeft = readCaller() !== options.caller;
      try {
        await apiUsersGetMe(options);
        return false;
      } catch (error) {
        const isSignedIn = readCaller() != null;
        if (hasLeft || isSignedIn || !isSignedOutError(error)) throw error;
        return true;
      }
    },
  });
}
