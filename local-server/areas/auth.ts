import { Hono } from 'hono';
import { AuthErrorCode, EVerificationType, validatePassword } from '@/shared/account/profile';
import { Refusal, reply } from '../reply';
import { requireAccount } from '../requireUser';
import type { World } from '../world';
import { hashPassword, isCorrectPassword } from '../world/passwords';

type Credential = { verificationCode?: string; password?: string };

export function authRoutes(world: World) {
  const { users, verification } = world;

  const getAccountForReset = (email: string) => {
    const account = users.findBy('email', email);
    if (account) return account;
    throw new Refusal('该邮箱尚未注册', { errorCode: AuthErrorCode.EmailNotRegistered });
  };

  const signIn = (field: 'phone' | 'email', value: string, credential: Credential) => {
    const account = users.findBy(field, value);
    if (credential.verificationCode === undefined) {
      const { password = '' } = credential;
      const isRight =
        account?.password !== undefined && isCorrectPassword(password, account.password);
      verification.check(value, isRight, '账号或密码错误，也可以用验证码登录');
    } else {
      verification.checkCode(value, credential.verificationCode);
    }
    // If the phone number or email address is unknown, the correct verification code creates an
    // account.
    return users.startSession(account ?? users.add({ [field]: value, [`${field}_verified`]: 1 }));
  };

  return new Hono()
    .post('/auth/sendPhoneVerification', async (c) => {
      const { phone } = await c.req.json<{ phone: string }>();
      verification.sendCode(phone);
      return reply(c);
    })
    .post('/auth/sendEmailVerification', async (c) => {
      const { email, type } = await c.req.json<{ email: string; type?: EVerificationType }>();
      if (type === EVerificationType.Reset) getAccountForReset(email);
      verification.sendCode(email);
      return reply(c);
    })
    .post('/auth/phoneLogin', async (c) => {
      const { phone, ...credential } = await c.req.json<{ phone: string } & Credential>();
      return reply(c, signIn('phone', phone, credential));
    })
    .post('/auth/login', async (c) => {
      const { email, ...credential } = await c.req.json<{ email: string } & Credential>();
      return reply(c, signIn('email', email, credential));
    })
    .post('/auth/setPassword', async (c) => {
      const account = requireAccount(c, world);
      const { password } = await c.req.json<{ password: string }>();
      account.password = hashNewPassword(password);
      return reply(c, users.startSession(account));
    })
    .post('/auth/resetPassword', async (c) => {
      const { email, verificationCode, newPassword } =
        await c.req.json<Record<'email' | 'verificationCode' | 'newPassword', string>>();
      verification.checkCode(email, verificationCode);
      getAccountForReset(email).password = hashNewPassword(newPassword);
      return reply(c);
    });
}

function hashNewPassword(password: string): string {
  if (validatePassword(password)) return hashPassword(password);
  throw new Refusal('密码长度须在6到20个字符之间');
}
