import type { Page } from '@playwright/test';
import { button, field } from './controls';

/** Signs in on the sign-in page that is open. */
export async function signIn(page: Page, phone: string): Promise<void> {
  await field(page, '手机号').fill(phone);
  await field(page, '验证码').fill('1234');
  await button(page, '登录').click();
  await page.waitForURL((url) => !url.pathname.endsWith('login'));
}
