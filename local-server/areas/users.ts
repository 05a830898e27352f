import { Hono } from 'hono';
import { type UserUpdatable, validateUserUpdatable } from '@/shared/account/profile';
import { mergeUserHabitPartial, type UserHabitPartial } from '@/shared/generation/habit';
import { Refusal, reply } from '../reply';
import { readToken, requireAccount, requireUser } from '../requireUser';
import type { World } from '../world';

export function usersRoutes(world: World) {
  return new Hono()
    .get('/users/tryRenewToken', (c) => {
      const token = readToken(c);
      if (!token) return reply(c); // guests have no token to renew
      return reply(c, world.users.describeSession(token, requireAccount(c, world)));
    })
    .get('/users/getMe', (c) => reply(c, requireUser(c, world)))
    .post('/users/update', async (c) => {
      const user = requireUser(c, world);
      const fields = await c.req.json<UserUpdatable>();
      refuseWhenInvalid(() => validateUserUpdatable(fields));
      return reply(c, Object.assign(user, fields));
    })
    .post('/users/changeAvatarByUrl', async (c) => {
      const user = requireUser(c, world);
      const { avatar_url } = await c.req.json<{ avatar_url: string }>();
      user.avatar_url = avatar_url;
      return reply(c, { avatar_url });
    })
    .post('/users/updateEulaAgreement', (c) => {
      requireUser(c, world).eula_agreed_at = new Date().toISOString();
      return reply(c);
    })
    .post('/users/updateUserHabit', async (c) => {
      const user = requireUser(c, world);
      const { user_habit: partial } = await c.req.json<{ user_habit: UserHabitPartial }>();
      user.user_habit = refuseWhenInvalid(() => mergeUserHabitPartial(user.user_habit, partial));
      return reply(c, { user_habit: user.user_habit });
    });
}

/** Calls `apply`, and turns its error into a refusal with the same text. */
function refuseWhenInvalid<T>(apply: () => T): T {
  try {
    return apply();
  } catch (error) {
    throw new Refusal(error instanceof Error ? error.message : String(error));
  }
}
