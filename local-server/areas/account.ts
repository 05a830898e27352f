import { Hono } from 'hono';
import { Refusal, reply } from '../reply';
import { requireAccount, requireUser } from '../requireUser';
import type { World } from '../world';
import type { ServerUser } from '../world/users';

type ContactField = 'phone' | 'email';

const NAMES: Record<ContactField, string> = { phone: '手机号', email: '邮箱' };

export function accountRoutes(world: World) {
  const { users, verification } = world;

  const refuseWhenTaken = (field: ContactField, value: string, user: ServerUser) => {
    const isTaken = users.accounts.some(
      (other) => other.user !== user && other.user[field] === value,
    );
    if (isTaken) throw new Refusal(`该${NAMES[field]}已被其他账号使用`);
  };
  const sendCode = (field: ContactField, value: string, user: ServerUser) => {
    refuseWhenTaken(field, value, user);
    verification.sendCode(value);
  };
  const bind = (field: ContactField, value: string, code: string, user: ServerUser) => {
    verification.checkCode(value, code);
    refuseWhenTaken(field, value, user);
    return Object.assign(user, { [field]: value, [`${field}_verified`]: 1 });
  };

  return new Hono()
    .post('/users/sendBindPhoneVerification', async (c) => {
      const { phone } = await c.req.json<{ phone: string }>();
      sendCode('phone', phone, requireUser(c, world));
      return reply(c);
    })
    .post('/users/sendBindEmailVerification', async (c) => {
      const { email } = await c.req.json<{ email: string }>();
      sendCode('email', email, requireUser(c, world));
      return reply(c);
    })
    .post('/users/bindPhone', async (c) => {
      const { phone, verificationCode } =
        await c.req.json<Record<'phone' | 'verificationCode', string>>();
      return reply(c, bind('phone', phone, verificationCode, requireUser(c, world)));
    })
    .post('/users/bindEmail', async (c) => {
      const { email, verificationCode } =
        await c.req.json<Record<'email' | 'verificationCode', string>>();
      return reply(c, bind('email', email, verificationCode, requireUser(c, world)));
    })
    .post('/users/delete', (c) => {
      users.delete(requireAccount(c, world));
      return reply(c);
    });
}
