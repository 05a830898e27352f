import { expect, type Page, test } from '@playwright/test';
import { button } from './controls';
import { signIn } from './signIn';

const row = (page: Page, text: string) => page.getByRole('button').filter({ hasText: text });

test('a session lasts until the server refuses it, and leaves nothing to the next user', async ({
  page,
}) => {
  await page.goto('/edit-profile');
  await signIn(page, '13800000001');
  await page.reload();
  await expect(row(page, '昵称林小满')).toBeVisible();
  const stored = await page.evaluate(() => JSON.stringify({ ...localStorage, ...sessionStorage }));
  expect(stored).toContain('authData');
  expect(stored).not.toMatch(/林小满|13800000001|token_/);

  const refusal = { success: false, error: '登录已失效' };
  await page.route('**/users/update', (route) => route.fulfill({ status: 401, json: refusal }));
  await row(page, '昵称').click();
  await page.getByRole('textbox', { name: '设置昵称' }).fill('新名字');
  await button(page, '完成').click();
  await expect(page).toHaveURL('/phone-login');
  await expect(page.getByText(refusal.error)).toBeHidden();

  await button(page, '用其他号码登录').click();
  await signIn(page, '13800000002');
  await expect(page).toHaveURL('/edit-profile');
  await expect(row(page, '昵称周远')).toBeVisible();
});
