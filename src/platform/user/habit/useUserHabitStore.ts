import { create } from 'zustand';
import type { UserId } from '@/shared/account/session';
import { createDefaultUserHabit, type UserHabitRecord } from '@/shared/generation/habit';

type UserHabitState = {
  /** Null until the habit of a signed-in user is known. */
  boundUserId: UserId | null;
  habit: UserHabitRecord;
};

/** Only `UserHabit` writes to this store. */
export const useUserHabitStore = create<UserHabitState>()(() => ({
  boundUserId: null,
  habit: createDefaultUserHabit(),
}));
