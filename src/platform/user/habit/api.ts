import { apiClient } from '@/platform/server/apiClient';
import type { UserHabitPartial, UserHabitRecord } from '@/shared/generation/habit';

/** A choice that takes longer is better made again. */
const SAVE_TIMEOUT_MS = 30_000;

/** Silent: whoever saves tells of a failure, once it is certain. */
export function apiUsersUpdateUserHabit({
  bodyParams,
}: {
  bodyParams: { user_habit: UserHabitPartial };
}) {
  return apiClient.post<{ user_habit?: UserHabitRecord }>('/users/updateUserHabit', bodyParams, {
    silentError: true,
    timeout: SAVE_TIMEOUT_MS,
  });
}
