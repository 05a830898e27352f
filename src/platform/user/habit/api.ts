import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { UserHabitPartial, UserHabitRecord } from '@/shared/generation/habit';

type HabitAnswer = { user_habit?: UserHabitRecord };

export function apiUsersUpdateUserHabit(
  { bodyParams }: { bodyParams: { user_habit: UserHabitPartial } },
  options?: ApiCallOptions<HabitAnswer | null>,
) {
  return apiClient.post<HabitAnswer | null>('/users/updateUserHabit', bodyParams, options);
}
