import type { Page } from '@playwright/test';
import { button, field } from './controls';
import { test } from './flow';

let phoneCount = 0;

/**
 * Returns an unused phone number. Each worker process has its own range, so that parallel tests
 * never share a number.
 */
export function newPhone(): string {
  phoneCount += 1;
  const range = String(test.info().workerIndex).padStart(4, '0');
  return `139${range}${String(phoneCount).padStart(4, '0')}`;
}

/** Formats a number as the sign-in page shows it: "+86 139 0000 0001". */
export const withSpaces = (phone: string): string =>
  `+86 ${phone.replace(/^(\d{3})(\d{4})/, '$1 $2 ')}`;

/** Creates an account with a password, so that the app doesn't ask for one after sign-in. */
export async function createAccount({ request }: Pick<Page, 'request'>) {
  const phone = newPhone();
  const credential = { phone, verificationCode: '1234' };
  const response = await request.post('/api/auth/phoneLogin', { data: credential });
  const { token, user } = (await response.json()).data;
  await request.post('/api/auth/setPassword', {
    headers: { authorization: `Bearer ${token}` },
    data: { password: 'lumo2024' },
  });
  return { phone, token: String(token), userId: String(user.user_id) };
}

/** Signs in on the open sign-in page, by default with a new account. Returns the phone number. */
export async function signIn(page: Page, givenPhone?: string): Promise<string> {
  const phone = givenPhone ?? (await createAccount(page)).phone;
  await field(page, '手机号').fill(phone);
  await field(page, '验证码').fill('1234');
  await button(page, '登录').click();
  await page.waitForURL((url) => !url.pathname.endsWith('login'));
  return phone;
}

/** Signs in before opening a page, because not every page asks guests to sign in. */
export async function openSignedIn(page: Page, phone: string, address: string): Promise<void> {
  await page.goto('/phone-login');
  await signIn(page, phone);
  await page.goto(address);
}

/** Sends a POST request as the user with this token and returns the response's data. */
export async function post(page: Page, token: string, path: string, data: object) {
  const headers = { authorization: `Bearer ${token}` };
  const response = await page.request.post(`/api${path}`, { headers, data });
  return (await response.json()).data;
}

/** Sends a GET request as the user with this token and returns the response's data. */
export async function get(page: Page, token: string, path: string) {
  const headers = { authorization: `Bearer ${token}` };
  return (await (await page.request.get(`/api${path}`, { headers })).json()).data;
}
