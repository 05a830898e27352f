import { apiClient } from '@/platform/server/apiClient';
import type { UserHabitPartial, UserHabitRecord } from '@/shared/generation/habit';

export async function apiUsersUpdateUserHabit({
  bodyParams,
}: {
  bodyParams: { user_habit: UserHabitPartial };
}): Promise<{ user_habit?: UserHabitRecord } | undefined> {
  const { data } = await apiClient.post('/users/updateUserHabit', bodyParams);
  return data.data;
}
