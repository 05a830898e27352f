import type { Page } from '@playwright/test';
import { button, field } from './controls';
import { test } from './flow';

let phones = 0;

/** A number that is new to the server and that no other flow takes: each worker has its own range. */
export function newPhone(): string {
  phones += 1;
  const range = String(test.info().workerIndex).padStart(4, '0');
  return `139${range}${String(phones).padStart(4, '0')}`;
}

/** As the sign-in page shows a number: "+86 139 0000 0001". */
export const withSpaces = (phone: string): string =>
  `+86 ${phone.replace(/^(\d{3})(\d{4})/, '$1 $2 ')}`;

/** An account that has its password, so that its owner is asked for nothing on the way in. */
export async function createAccount({ request }: Pick<Page, 'request'>) {
  const phone = newPhone();
  const credential = { phone, verificationCode: '1234' };
  const answer = await request.post('/api/auth/phoneLogin', { data: credential });
  const { token, user } = (await answer.json()).data;
  await request.post('/api/auth/setPassword', {
    headers: { authorization: `Bearer ${token}` },
    data: { password: 'lumo2024' },
  });
  return { phone, token: String(token), userId: String(user.user_id) };
}

/** Signs in on the sign-in page that is open, with an account of the flow's own; gives its number. */
export async function signIn(page: Page, number?: string): Promise<string> {
  const phone = number ?? (await createAccount(page)).phone;
  await field(page, '手机号').fill(phone);
  await field(page, '验证码').fill('1234');
  await button(page, '登录').click();
  await page.waitForURL((url) => !url.pathname.endsWith('login'));
  return phone;
}

/** Opens a page that lets guests in, too, and so has no sign-in on the way. */
export async function openSignedIn(page: Page, phone: string, address: string): Promise<void> {
  await page.goto('/phone-login');
  await signIn(page, phone);
  await page.goto(address);
}

/** Asks the server for the account with that token. */
export async function post(page: Page, token: string, path: string, data: object) {
  const headers = { authorization: `Bearer ${token}` };
  const answer = await page.request.post(`/api${path}`, { headers, data });
  return (await answer.json()).data;
}

/** Gives what the server answers that account. */
export async function get(page: Page, token: string, path: string) {
  const headers = { authorization: `Bearer ${token}` };
  return (await (await page.request.get(`/api${path}`, { headers })).json()).data;
}
