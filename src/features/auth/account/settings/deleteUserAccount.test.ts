import { fakeServer } from '@/platform/server/fakeServer';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { deleteUserAccount } from './deleteUserAccount';

const signIn = (user_id: number) =>
  UserAuthService.applySession({
    token: `t${user_id}`,
    user: { user_id, user_habit: createDefaultUserHabit() },
  });
const leave = () => UserAuthService.logout({ shouldRedirect: false });
const stay = async () => {};

test.each([
  ['the session is refused', stay, stay, 401, true],
  ['the session is still valid', stay, stay, 200, false],
  ['the user has signed out', leave, stay, 401, false],
  ['another user has signed in', stay, () => signIn(9), 401, false],
])(
  'checks if a lost deletion took effect when %s',
  async (_, onDelete, onCheck, status, isDone) => {
    jest.useFakeTimers();
    await signIn(9); // discards the unsettled deletion of the previous case
    await signIn(1);
    fakeServer(async ({ url }) => {
      await (url === '/users/delete' ? onDelete() : onCheck());
      return { status: url === '/users/delete' ? 504 : status, data: {} };
    });
    const ended = deleteUserAccount().then(
      () => true,
      () => false,
    );
    await jest.advanceTimersByTimeAsync(60_000);
    expect(await ended).toBe(isDone);
  },
);
