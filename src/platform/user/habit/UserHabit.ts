import { createTurns } from '@/platform/server/createTurns';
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

/** Of two choices the later one has to arrive last. */
const inTurn = createTurns<'habit'>();

/** The signed-in user's reading and generation preferences. */
export class UserHabit {
  /** What the server holds, as far as known. */
  private static confirmed = createDefaultUserHabit();
  /** The user's later changes, in their order: a failed save takes only its own one back. */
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

  /**
   * Shows the change at once and takes it back when the server does not save it. A server's failure
   * has been shown then.
   */
  static async savePartial(partial: UserHabitPartial): Promise<UserHabitRecord> {
    const change = UserHabit.add(partial, 'UserHabit 尚未水合，无法保存');
    try {
      const habit = await inTurn('habit', () => send(partial));
      change.isConfirmed = true;
      return habit;
    } catch (error) {
      UserHabit.changes = UserHabit.changes.filter((other) => other !== change);
      throw error;
    } finally {
      UserHabit.settle();
    }
  }

  /** For fields that another endpoint has saved already. */
  static applyConfirmedPartial(partial: UserHabitPartial): void {
    UserHabit.add(partial, 'UserHabit 尚未水合，无法对齐本地习惯').isConfirmed = true;
    UserHabit.settle();
  }

  private static start(boundUserId: UserId | null, habit: UserHabitRecord): void {
    UserHabit.confirmed = habit;
    UserHabit.changes = [];
    useUserHabitStore.setState({ boundUserId, habit });
  }

  private static add(partial: UserHabitPartial, unboundText: string): Change {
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
    const firstOpen = UserHabit.changes.findIndex((change) => !change.isConfirmed);
    const settled = UserHabit.changes.splice(
      0,
      firstOpen < 0 ? UserHabit.changes.length : firstOpen,
    );
    UserHabit.confirmed = settled.reduce(merge, UserHabit.confirmed);
    useUserHabitStore.setState({ habit: UserHabit.changes.reduce(merge, UserHabit.confirmed) });
  }
}

/** The answer gets lost now and then: a change that is saved must not be taken back. */
async function send(partial: UserHabitPartial): Promise<UserHabitRecord> {
  const findSaved = async (options: ReadOptions) => {
    const held = readUserHabit((await apiUsersGetMe(options)).user_habit);
    const isSaved = JSON.stringify(mergeUserHabitPartial(held, partial)) === JSON.stringify(held);
    return isSaved && { user_habit: held };
  };
  const answer = await apiUsersUpdateUserHabit(
    { bodyParams: { user_habit: partial } },
    {
      isDone: findSaved,
      showLater: async (options) => {
        if (await findSaved(options)) UserHabit.applyConfirmedPartial(partial);
      },
    },
  );
  if (!answer?.user_habit) throw new Error('保存习惯失败：响应缺少 user_habit');
  return answer.user_habit;
}
