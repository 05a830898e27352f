import { isSignedOutError } from '@/platform/server/ApiClientError';
import { readCaller } from '@/platform/server/caller';
import { ensureDone } from '@/platform/server/ensureDone';
import { apiUsersGetMe } from '@/platform/user/api';
import { apiUsersDelete } from '../api';

/** Deletes the account for good. When the answer gets lost, a session that is refused tells of it. */
export async function endAccount(): Promise<void> {
  const caller = readCaller();
  await ensureDone(apiUsersDelete, async (options) => {
    const hasLeft = readCaller() !== caller; // ends the session as well, and says nothing
    try {
      await apiUsersGetMe({ ...options, caller });
      return false;
    } catch (error) {
      if (hasLeft || !isSignedOutError(error)) throw error;
      return true;
    }
  });
}
