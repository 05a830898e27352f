import { fakeServer } from '@/platform/server/fakeServer';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { deleteUserAccount } from './deleteUserAccount';

const signIn = (user_id: number) =>
  UserAuthService.applySession({
    token: `t${user_id}`,
    user: { user_id, user_habit: createDefaultUserHabit() },
  });
const signOut = () => UserAuthService.logout({ shouldRedirect: false });
const doNothing = async () => {};

test.each([
  ['a rejected session proves success', doNothing, doNothing, 401, true],
  ['a valid session proves a failure', doNothing, doNothing, 200, false],
  ['a rejected session after a sign-out proves nothing', signOut, doNothing, 401, false],
  ['a rejected session of another user proves nothing', doNothing, () => signIn(9), 401, false],
])(
  'after a lost response to an account deletion, %s',
  async (_, onDelete, onCheck, status, isDone) => {
    jest.useFakeTimers();
    await signIn(9); // discards the previous case's deletion, whose outcome is unknown
    await signIn(1);
    fakeServer(async ({ url }) => {
      await (url === '/users/delete' ? onDelete() : onCheck());
      return { status: url === '/users/delete' ? 504 : status, data: {} };
    });
    const hasSucceeded = deleteUserAccount().then(
      () => true,
      () => false,
    );
    await jest.advanceTimersByTimeAsync(60_000);
    expect(await hasSucceeded).toBe(isDone);
  },
);
