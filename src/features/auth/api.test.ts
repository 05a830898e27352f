import { connectNotice } from '@/platform/notice';
import { fakeServer } from '@/platform/server/fakeServer';
import { forgetUser } from '@/platform/session/userScopedStores';
import { apiAuthResetPassword } from './api';

const toast = jest.fn();
connectNotice({ error: toast, success: toast, info: toast, warning: toast });

const LOST_RESPONSE = { status: 504 };
const WRONG_PASSWORD = { success: false, error: '账号或密码错误' };
const bodyParams = { email: 'a@lumo.example', verificationCode: '1234', newPassword: 'secret1' };

beforeEach(() => {
  jest.useFakeTimers();
  forgetUser();
  toast.mockClear();
});

/** Returns whether the reset succeeded, and how many sign-ins and resets were sent. */
async function reset(newPasswordWorks: boolean, response: object = LOST_RESPONSE) {
  const requests = fakeServer(({ url }) => {
    if (url === '/auth/resetPassword') return response;
    return newPasswordWorks ? { data: { token: 't' } } : WRONG_PASSWORD;
  });
  const done = apiAuthResetPassword({ bodyParams }).then(
    () => true,
    () => false,
  );
  await jest.advanceTimersByTimeAsync(60_000);
  const signIns = requests.filter(({ url }) => url === '/auth/login').length;
  return { isDone: await done, signIns, resets: requests.length - signIns };
}

test('after a lost response, checks the reset by signing in, once per tap', async () => {
  expect(await reset(true)).toEqual({ isDone: true, signIns: 1, resets: 1 });
  expect(toast).not.toHaveBeenCalled();
  expect(await reset(false)).toEqual({ isDone: false, signIns: 1, resets: 1 });
  expect(toast.mock.calls).toEqual([[expect.stringContaining('还不能确定')]]);
  // The next tap first checks the earlier reset by signing in, and then sends the reset again.
  expect(await reset(false, {})).toEqual({ isDone: true, signIns: 1, resets: 1 });
});

test('does not sign in after the server has rejected the code', async () => {
  const refusal = { success: false, error: '验证码错误' };
  expect(await reset(false, refusal)).toEqual({ isDone: false, signIns: 0, resets: 1 });
  expect(toast.mock.calls).toEqual([['验证码错误']]);
});
