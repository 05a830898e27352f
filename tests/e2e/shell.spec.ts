import { readdirSync } from 'node:fs';
import { expect, type Page, test } from '@playwright/test';
import { createDefaultUserHabit } from '@/shared/generation/habit';

const ADDRESSES = readdirSync('src/routes', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.tsx') && !/(^|\/)[_+][^/]*$/.test(file))
  .map((file) => `/${file}`.replace(/\/\([^)]+\)|(\/index)?\.tsx$/g, '') || '/');

/** Answers some paths in the server's place, for this page only. */
async function answer(page: Page, answers: Record<string, object>) {
  for (const [path, json] of Object.entries(answers)) {
    await page.route(`**/api${path}`, (route) => route.fulfill({ json }));
  }
}

test('every address opens by itself', async ({ context }) => {
  test.setTimeout(90_000);
  const waiting = [...ADDRESSES];
  expect(waiting.length).toBeGreaterThan(50);
  const openSome = async () => {
    const page = await context.newPage();
    page.on('pageerror', (error) => expect.soft(error, page.url()).toBeUndefined());
    for (let path = waiting.pop(); path; path = waiting.pop()) {
      await page.goto(path, { waitUntil: 'networkidle' });
      const app = page.locator('#root');
      await expect.soft(app, path).toHaveText(/\S/);
      await expect.soft(app, path).not.toHaveText(/糟糕！出错了|This screen does not exist/);
    }
  };
  await Promise.all([openSome(), openSome(), openSome(), openSome()]);
});

test('the bar, the title and the back key follow the page', async ({ page }) => {
  await page.goto('/');
  await expect(page).toHaveTitle('发现 · Lumo');
  await page.getByRole('button', { name: '朋友圈' }).click();
  await expect(page).toHaveTitle('朋友圈 · Lumo');
  await expect(page.getByRole('button', { name: '消息' })).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL('/discovery');
  await expect(page.getByRole('button', { name: '发现' })).toHaveAttribute('aria-selected', 'true');
});

test('a page for signed-in users leads to the sign-in', async ({ page }) => {
  await page.goto('/energy-records');
  await expect(page).toHaveURL('/phone-login');
  await expect(page.getByText('您需要登录后才能继续')).toBeVisible();
});

test('an unknown address offers the way home', async ({ page }) => {
  await page.goto('/ask');
  await page.goto('/no/such/page');
  await page.getByText('Go to home screen!').click();
  await expect(page).toHaveURL('/discovery');
  await page.goBack();
  await expect(page).toHaveURL('/ask');
});

test('a start that fails can be tried again or passed as a guest', async ({ page }) => {
  await answer(page, { '/users/tryRenewToken': { success: false, error: '服务器维护中' } });
  await page.goto('/ask');
  await expect(page.getByText('启动失败')).toBeVisible();
  await page.getByRole('button', { name: '重试' }).click();
  await expect(page.getByText('服务器维护中').first()).toBeVisible();
  await page.getByRole('button', { name: '进入登录' }).click();
  await expect(page.getByRole('button', { name: '发现' })).toBeVisible();
  await expect(page).toHaveURL('/ask');
});

test('the badge of the messages adds up their scenes', async ({ page }) => {
  const user = { user_id: '1', user_habit: createDefaultUserHabit() };
  await answer(page, {
    '/**': { success: true },
    '/users/tryRenewToken': { success: true, data: { token: 'a', user } },
    '/notifications/getUnreadCountMap': {
      success: true,
      data: { unread_count_by_scene: { chat_skit: 60, chat_character: 39, system_message: 1 } },
    },
  });
  await page.goto('/ask');
  await expect(page.getByRole('button', { name: '消息' })).toHaveText(/99\+/);
  await expect(page.getByRole('button', { name: '朋友圈' })).not.toHaveText(/\d/);
});
