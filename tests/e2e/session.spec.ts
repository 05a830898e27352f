import { expect, type Page } from '@playwright/test';
import { button, chooseFiles, expectNeverVisible, field } from './controls';
import { delayRequest, planFault, test } from './flow';
import { openChat } from './openChat';
import { signIn } from './signIn';

const row = (page: Page, text: string) => page.getByRole('button').filter({ hasText: text });

test('a session lasts until the server refuses it, and leaves no data to the next user', async ({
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
  await expectNeverVisible(page.getByText(refusal.error));

  await button(page, '用其他号码登录').click();
  await signIn(page, '13800000002');
  await expect(page).toHaveURL('/edit-profile');
  await expect(row(page, '昵称周远')).toBeVisible();
});

test('a tap after the session has expired leads to the sign-in, which shows only its own errors', async ({
  page,
}) => {
  await openChat(page, '20016');
  await button(page, '打开聊天详情').click();
  await button(page, '聊天背景').click();
  await planFault(page, { path: '/diyAppearance/update', status: 401, error: '登录已失效' });
  await button(page, '重置').click();
  await expect(page.getByText('您需要登录后才能继续')).toBeVisible();
  await expect(page).toHaveURL('/phone-login');

  await planFault(page, { path: '/auth/phoneLogin', status: 401, error: '验证码不对' });
  await field(page, '验证码').fill('0000');
  await button(page, '登录').click();
  await expect(page.getByText('验证码不对')).toBeVisible();
});

const fillStorage = () => {
  for (let size = 2 ** 22; size >= 1; size /= 2) {
    try {
      localStorage.setItem(`filler-${size}`, 'x'.repeat(size));
    } catch {} // this piece is too long, but the next one may fit
  }
};
const blockStorage = () => {
  for (const name of ['localStorage', 'sessionStorage', 'indexedDB']) {
    const get = () => {
      throw new DOMException(`Access to ${name} is denied`, 'SecurityError');
    };
    Object.defineProperty(window, name, { get });
  }
};

for (const [state, prepareStorage] of [
  ['full', fillStorage],
  ['blocked', blockStorage],
] as const) {
  test(`with ${state} storage, a session works until the page is reloaded`, async ({ page }) => {
    await page.addInitScript(prepareStorage);
    const phone = await openChat(page, '1003');
    await page.getByPlaceholder('输入消息').fill('还在吗');
    await button(page, '发送消息').click();
    await expect(page.getByText('还在吗', { exact: true })).toBeVisible();
    await expect(page.getByRole('progressbar')).toHaveCount(0);

    await page.reload();
    await expect(page).toHaveURL('/phone-login');
    await signIn(page, phone);
    await expect(page).toHaveURL(/minichat\/chat\?/);
    await expect(page.getByText('还在吗', { exact: true })).toBeVisible();
  });
}

test("the late response to an account's deletion neither signs out nor notifies the next user", async ({
  page,
}) => {
  await page.goto('/account-setting');
  await signIn(page);
  const releaseDeletion = await delayRequest(page, '**/users/delete', { success: true });
  await button(page, '删除账户').click();
  await button(page, '删除').click();
  await button(page, '退出登录').click();
  await expect(page).toHaveURL('/discovery');
  await button(page, /^消息/).click();
  await button(page, '用其他号码登录').click();
  await signIn(page);
  await expect(page).toHaveURL('/messages');
  await releaseDeletion();
  await expectNeverVisible(page.getByText('账户已删除'));
  await expect(page).toHaveURL('/messages');
});

test("the late response to a change of avatar does not affect the next user's profile", async ({
  page,
}) => {
  await page.goto('/edit-profile');
  await signIn(page);
  const releaseAvatar = await delayRequest(page, '**/users/changeAvatarByUrl', {
    success: true,
    data: { avatar_url: 'late.webp' },
  });
  await row(page, '头像').click();
  await chooseFiles(page, '选择图片', 'assets/images/icon.png');
  await button(page, '完成(1)').click();

  const refusal = { success: false, error: '登录已失效' };
  await page.route('**/users/update', (route) => route.fulfill({ status: 401, json: refusal }));
  await row(page, '性别').click();
  await button(page, '女').click();
  await button(page, '用其他号码登录').click();
  await signIn(page, '13800000002');
  await expect(row(page, '昵称周远')).toBeVisible();
  await releaseAvatar();
  await expectNeverVisible(page.getByText(/头像/).nth(1)); // a toast would be the second match
  await expect(page.locator('img[src*="late.webp"]')).toHaveCount(0);
});

test('browser tabs share sign-outs and sign-ins', async ({ page, context }) => {
  const releaseUnreadCounts = await delayRequest(page, '**/notifications/getUnreadCountMap', {
    success: true,
    data: { unread_count_by_scene: { system_message: 77 } },
  });
  await page.goto('/messages');
  await signIn(page);
  await expect(page).toHaveURL('/messages');

  const other = await context.newPage();
  await other.goto('/account-setting');
  await button(other, '退出登录').click();
  await expect(page).toHaveURL('/phone-login');
  const secondUserCounts = page.waitForResponse('**/getUnreadCountMap');
  await button(other, /^消息/).click();
  await button(other, '用其他号码登录').click();
  await signIn(other, '13800000002');
  await expect(page).toHaveURL('/messages');
  await secondUserCounts;
  await releaseUnreadCounts();
  await expectNeverVisible(page.getByText('77'));

  await expect(other).toHaveURL('/messages');
  await page.goto('/edit-profile');
  await expect(row(page, '昵称周远')).toBeVisible();
});
