import { apiClient } from '@/platform/server/apiClient';
import type { UserHabitPartial, UserHabitRecord } from '@/shared/generation/habit';

export function apiUsersUpdateUserHabit({
  bodyParams,
}: {
  bodyParams: { user_habit: UserHabitPartial };
}) {
  return apiClient.post<{ user_habit?: UserHabitRecord }>('/users/updateUserHabit', bodyParams);
}
