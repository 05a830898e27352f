import { create } from 'zustand';
import type { UserId } from '@/shared/account/session';
import { createDefaultUserHabit, type UserHabitRecord } from '@/shared/generation/habit';

type UserHabitState = {
  /** The user whose habit this is; null while no user is signed in. */
  boundUserId: UserId | null;
  habit: UserHabitRecord;
};

/** Only `UserHabit` writes to this store. */
export const useUserHabitStore = create<UserHabitState>()(() => ({
  boundUserId: null,
  habit: createDefaultUserHabit(),
}));
