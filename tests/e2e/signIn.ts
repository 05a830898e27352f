import type { Page } from '@playwright/test';

/** Signs in on the sign-in page that is open. */
export async function signIn(page: Page, phone: string): Promise<void> {
  await page.getByRole('textbox', { name: '手机号', exact: true }).fill(phone);
  await page.getByRole('textbox', { name: '验证码', exact: true }).fill('1234');
  await page.getByRole('button', { name: '登录', exact: true }).click();
  await page.waitForURL((url) => !url.pathname.endsWith('login'));
}
