import { isSignedOutError } from '@/platform/server/ApiClientError';
import { readCaller } from '@/platform/server/caller';
import { apiUsersGetMe } from '@/platform/user/api';
import { apiUsersDelete } from '../api';

/**
 * Deletes the account. If the response is lost and the server then rejects the session, the account
 * has been deleted.
 */
export function deleteUserAccount(): Promise<void> {
  return apiUsersDelete({
    isDone: async (options) => {
      // After a sign-out or a change of user, a rejected session proves nothing.
      const hasCallerChanged = readCaller() !== options.caller;
      try {
        await apiUsersGetMe(options);
        return false;
      } catch (error) {
        const isSignedIn = readCaller() != null;
        if (hasCallerChanged || isSignedIn || !isSignedOutError(error)) throw error;
        return true;
      }
    },
  });
}
