import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { UserHabitPartial, UserHabitRecord } from '@/shared/generation/habit';

/** A choice that takes longer is better made again. */
const SAVE_TIMEOUT_MS = 30_000;

export function apiUsersUpdateUserHabit(
  { bodyParams }: { bodyParams: { user_habit: UserHabitPartial } },
  options?: ApiCallOptions,
) {
  return apiClient.post<{ user_habit?: UserHabitRecord }>('/users/updateUserHabit', bodyParams, {
    timeout: SAVE_TIMEOUT_MS,
    ...options,
  });
}
