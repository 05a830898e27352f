import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { UserHabitPartial, UserHabitRecord } from '@/shared/generation/habit';

type HabitResponse = { user_habit?: UserHabitRecord };

export function apiUsersUpdateUserHabit(
  { bodyParams }: { bodyParams: { user_habit: UserHabitPartial } },
  options?: ApiCallOptions<HabitResponse | null>,
) {
  return apiClient.post<HabitResponse | null>('/users/updateUserHabit', bodyParams, options);
}
