import { createWriteQueue } from '@/platform/server/createWriteQueue';
import type { ReadOptions } from '@/platform/server/readOptions';
import { showFailure } from '@/platform/server/showFailure';
import type { UserId } from '@/shared/account/session';
import {
  createDefaultUserHabit,
  mergeUserHabitPartial,
  readUserHabit,
  type UserHabitPartial,
  type UserHabitRecord,
} from '@/shared/generation/habit';
import { apiUsersGetMe } from '../api';
import { apiUsersUpdateUserHabit } from './api';
import { useUserHabitStore } from './useUserHabitStore';

type Change = { partial: UserHabitPartial; isConfirmed: boolean };

/** Runs saves one after another, so that the latest choice arrives last. */
const queueWrite = createWriteQueue<'habit'>();

/** Keeps and saves the signed-in user's preferences. */
export class UserHabit {
  /** The saved habit, to which `changes` are applied. */
  private static confirmedHabit = createDefaultUserHabit();
  /** Changes since `confirmedHabit`, in order. A failed save removes only its own change. */
  private static changes: Change[] = [];

  static hydrate({ userId, userHabit }: { userId: UserId; userHabit: unknown }): void {
    UserHabit.start(userId, readUserHabit(userHabit));
  }

  static clear(): void {
    UserHabit.start(null, createDefaultUserHabit());
  }

  static getSnapshot(): UserHabitRecord {
    return useUserHabitStore.getState().habit;
  }

  static patch(partial: UserHabitPartial): void {
    UserHabit.savePartial(partial).catch((error) =>
      showFailure(error, () => '配置保存失败，已恢复为上次配置'),
    );
  }

  /** Applies a change at once and reverts it if the save fails. */
  static async savePartial(partial: UserHabitPartial): Promise<UserHabitRecord> {
    const change = UserHabit.addChange(partial, 'UserHabit 尚未水合，无法保存');
    try {
      const habit = await queueWrite('habit', () => send(partial));
      change.isConfirmed = true;
      return habit;
    } catch (error) {
      UserHabit.changes = UserHabit.changes.filter((other) => other !== change);
      throw error;
    } finally {
      UserHabit.settle();
    }
  }

  /** Applies fields without saving them, for example because the server has already saved them. */
  static applyConfirmedPartial(partial: UserHabitPartial): void {
    UserHabit.addChange(partial, 'UserHabit 尚未水合，无法对齐本地习惯').isConfirmed = true;
    UserHabit.settle();
  }

  private static start(boundUserId: UserId | null, habit: UserHabitRecord): void {
    UserHabit.confirmedHabit = habit;
    UserHabit.changes = [];
    useUserHabitStore.setState({ boundUserId, habit });
  }

  private static addChange(partial: UserHabitPartial, unboundText: string): Change {
    const { boundUserId, habit } = useUserHabitStore.getState();
    if (!boundUserId) throw new Error(unboundText);
    useUserHabitStore.setState({ habit: mergeUserHabitPartial(habit, partial) });
    const change = { partial, isConfirmed: false };
    UserHabit.changes.push(change);
    return change;
  }

  private static settle(): void {
    const merge = (habit: UserHabitRecord, { partial }: Change) =>
      mergeUserHabitPartial(habit, partial);
    const firstUnconfirmedIndex = UserHabit.changes.findIndex((change) => !change.isConfirmed);
    const settled = UserHabit.changes.splice(
      0,
      firstUnconfirmedIndex < 0 ? UserHabit.changes.length : firstUnconfirmedIndex,
    );
    UserHabit.confirmedHabit = settled.reduce(merge, UserHabit.confirmedHabit);
    useUserHabitStore.setState({
      habit: UserHabit.changes.reduce(merge, UserHabit.confirmedHabit),
    });
  }
}

/** Sends a change. If the response is lost, checks whether the change was saved. */
async function send(partial: UserHabitPartial): Promise<UserHabitRecord> {
  const findSaved = async (options: ReadOptions) => {
    const savedHabit = readUserHabit((await apiUsersGetMe(options)).user_habit);
    const isSaved =
      JSON.stringify(mergeUserHabitPartial(savedHabit, partial)) === JSON.stringify(savedHabit);
    return isSaved && { user_habit: savedHabit };
  };
  const response = await apiUsersUpdateUserHabit(
    { bodyParams: { user_habit: partial } },
    {
      isDone: findSaved,
      refreshLater: async (options) => {
        if (await findSaved(options)) UserHabit.applyConfirmedPartial(partial);
      },
    },
  );
  if (!response?.user_habit) throw new Error('保存习惯失败：响应缺少 user_habit');
  return response.user_habit;
}
