import { readdirSync } from 'node:fs';
import { expect, type Page, type Request } from '@playwright/test';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { button, tapAndUncover } from './controls';
import { delayRequest, test } from './flow';
import { signIn } from './signIn';

const ADDRESSES = readdirSync('src/routes', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.tsx') && !/(^|\/)[_+][^/]*$/.test(file))
  .map((file) => `/${file}`.replace(/\/\([^)]+\)|(\/index)?\.tsx$/g, '') || '/');
const GROUP_SIZE = 8;

/** Responds to some paths in place of the server, for this page only. */
async function answer(page: Page, answers: Record<string, object>) {
  for (const [path, json] of Object.entries(answers)) {
    await page.route(`**/api${path}`, (route) => route.fulfill({ json }));
  }
}

test('the route files provide addresses to open', () => {
  expect(ADDRESSES.length).toBeGreaterThan(50);
});

// Tests the addresses in groups, so that each test stays within its time limit as the app grows.
for (let start = 0; start < ADDRESSES.length; start += GROUP_SIZE) {
  const group = ADDRESSES.slice(start, start + GROUP_SIZE);
  test(`each address can be opened directly: ${group[0]} to ${group.at(-1)}`, async ({ page }) => {
    page.on('pageerror', (error) => expect.soft(error, page.url()).toBeUndefined());
    for (const path of group) {
      await page.goto(path, { waitUntil: 'networkidle' });
      const app = page.locator('#root');
      await expect.soft(app, path).toHaveText(/\S/);
      await expect.soft(app, path).not.toHaveText(/糟糕！出错了|This screen does not exist/);
      // An icon that is missing from its font appears as a question mark.
      await expect.soft(app.getByText('?', { exact: true }), path).toHaveCount(0);
    }
  });
}

test('the tab bar and the page title match the open page, and the Escape key goes back', async ({
  page,
}) => {
  await page.goto('/');
  await expect(page).toHaveTitle('发现 · Lumo');
  await page.getByRole('button', { name: '朋友圈' }).click();
  await expect(page).toHaveTitle('朋友圈 · Lumo');
  await expect(page.getByRole('button', { name: '消息' })).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL('/discovery');
  await expect(page.getByRole('button', { name: '发现' })).toHaveAttribute('aria-current', 'page');
});

test('a double tap on "back" closes only one page', async ({ page }) => {
  await page.goto('/user-moments');
  await button(page, '林夏的头像').first().click();
  await expect(page).toHaveURL(/user-profile/);
  await tapAndUncover(page, button(page, '返回'), button(page, '返回'));
  await expect(page).toHaveURL('/user-moments');
});

test("the app starts in a wide frame on another site's page", async ({ page }) => {
  await page.goto('/');
  const app = page.url();
  await page.goto(app.replace('127.0.0.1', 'localhost')); // counts as another site
  await page.setContent(`<iframe src="${app}" width="1000" height="800"></iframe>`);
  const phone = page.frameLocator('iframe').frameLocator('iframe');
  await expect(phone.getByRole('button', { name: '发现' })).toBeVisible();
});

test('"back" works in a wide window even after a reload', async ({ page }) => {
  const phone = page.frameLocator('#phone');
  const expectPage = (title: string) =>
    expect(phone.getByRole('heading', { name: title })).toBeVisible();
  await page.goto('/');
  await button(page, '朋友圈').click();
  await button(page, '发动态').click();
  await expect(page).toHaveURL('/phone-login');
  await page.setViewportSize({ width: 1280, height: 720 });
  await page.reload();
  await expect(phone.getByRole('textbox', { name: '手机号' })).toBeVisible();
  // Both pages were opened in the narrow window.
  for (const title of ['朋友圈', '发现']) {
    await page.goBack();
    await expectPage(title);
  }

  await phone.getByRole('button', { name: '朋友圈' }).click();
  await expectPage('朋友圈');
  await page.reload();
  await expectPage('朋友圈');
  await page.goBack();
  await expectPage('发现');
});

test('a first visit loads a limited amount of scripts and only the icons that the app uses', async ({
  page,
}) => {
  const sizes = { script: 0, font: 0 };
  const requests: Request[] = [];
  page.on('requestfinished', (request) => requests.push(request));
  await page.goto('/', { waitUntil: 'networkidle' });
  await expect(page.getByRole('button', { name: '发现' })).toBeVisible();
  for (const request of requests) {
    const kind = request.resourceType();
    if (kind !== 'script' && kind !== 'font') continue;
    sizes[kind] += (await request.sizes()).responseBodySize;
  }
  expect(sizes.script).toBeGreaterThan(100_000);
  expect(sizes.script).toBeLessThan(760_000);
  expect(sizes.font).toBeGreaterThan(10_000);
  expect(sizes.font).toBeLessThan(150_000);
});

test('a tab shows a progress indicator while its script is loading', async ({ page }) => {
  await page.goto('/ask');
  const releaseScript = await delayRequest(page, /\/user-moments-\w+\.js/);
  await button(page, '朋友圈').click();
  await expect(page.getByRole('progressbar')).toBeVisible();
  await releaseScript();
  await expect(button(page, '林夏的头像').first()).toBeVisible();
});

for (const start of ['/ask', '/discovery']) {
  test(`"back" skips the sign-in page between ${start} and a tab`, async ({ page }) => {
    await page.goto(start);
    await button(page, '消息').click();
    await signIn(page);
    await expect(page).toHaveURL('/messages');
    await page.goBack();
    await expect(page).toHaveURL(start);
  });
}

test('"back" closes a sheet on the first page of a browser tab, even after a reload', async ({
  page,
}) => {
  await page.goto('/phone-login');
  const opener = button(page, '其他登录方式');
  const choice = button(page, '通过邮箱登录');
  await opener.click();
  await expect(choice).toBeVisible();
  await page.goBack();
  await expect(choice).toBeHidden();
  await opener.click();
  await expect(choice).toBeVisible();
  await page.reload();
  await opener.click();
  await expect(choice).toBeVisible();
  await page.goBack();
  await expect(choice).toBeHidden();
  await expect(page).toHaveURL('/phone-login');
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('keyboard focus moves into an open sheet, stays there and returns when it closes', async ({
  page,
}) => {
  await page.goto('/phone-login');
  const opener = button(page, '其他登录方式');
  const choice = button(page, '通过邮箱登录');
  await opener.press('Enter');
  await expect(page.getByRole('dialog', { name: '选择登录方式' })).toBeFocused();
  await choice.focus();
  await opener.focus();
  await expect(choice).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(choice).toBeHidden();
  await expect(opener).toBeFocused();
});

test('keyboard focus returns to the element that opened the page', async ({ page }) => {
  await page.goto('/');
  const card = button(page, /^查看 /).nth(2);
  await card.press('Enter');
  await expect(page).toHaveURL(/work-overview/);
  await expect(card).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(card).toBeFocused();
});

test('the space key selects a tab', async ({ page }) => {
  await page.goto('/work-overview?userId=20020');
  const tab = page.getByRole('tab', { name: '开场白' });
  await tab.press('Space');
  await expect(tab).toHaveAttribute('aria-selected', 'true');
});

test('an unknown address offers a link to the home page', async ({ page }) => {
  await page.goto('/ask');
  await page.goto('/web-app//any.site/x');
  await page.getByText('Go to home screen!').click();
  await expect(page).toHaveURL('/discovery');
  await page.goBack();
  await expect(page).toHaveURL('/ask');
});

test('a failed start can be retried or continued as a guest', async ({ page }) => {
  const json = { success: false, error: '服务器维护中' };
  for (const label of ['重试', '进入登录']) {
    await page.route('**/users/tryRenewToken', (route) => route.fulfill({ json }), { times: 1 });
    await page.goto('/ask');
    await expect(page.getByText('启动失败')).toBeVisible();
    await expect(page.getByText(json.error).first()).toBeVisible();
    await page.getByRole('button', { name: label }).click();
    await expect(page.getByRole('button', { name: '发现' })).toBeVisible();
    await expect(page).toHaveURL('/ask');
  }
});

test('after a crash or an uncaught error, a button leads to the home page', async ({ page }) => {
  await page.route(/\/article-\w+\.js$/, async (route) => {
    const script = await (await route.fetch()).text();
    const body = script.replaceAll('"use strict";', 'throw new Error("This page is broken");');
    await route.fulfill({ contentType: 'text/javascript', body });
  });
  await page.goto('/article');
  await expect(page.getByText('糟糕！出错了')).toBeVisible();
  await page.getByRole('button', { name: '返回首页' }).click();
  await expect(page).toHaveURL('/discovery');

  await page.getByRole('button', { name: '朋友圈' }).click();
  await page.evaluate(() => {
    setTimeout(() => {
      throw new Error('uncaught');
    });
  });
  await expect(page.getByRole('dialog')).toHaveText(/A system error occurred\./);
  await page.getByRole('button', { name: 'Home' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page).toHaveURL('/discovery');
});

test('the badge of the messages tab shows the sum of all unread counts', async ({ page }) => {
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

test('a page opened offline reports this and loads as soon as the device is back online', async ({
  page,
}) => {
  await page.goto('/discovery');
  const tab = button(page, '朋友圈');
  await expect(button(page, /^查看 /).first()).toBeVisible();
  // Simulates a network without internet access, where the browser still reports that it is online.
  await page.route('**/*', (route) => route.abort());
  await tab.click();
  const title = page.getByText('网络已断开', { exact: true });
  await expect(title).toBeVisible();
  await button(page, '重试').click();
  await expect(page.getByText('网络已断开，请连上网络后重试')).toBeVisible();
  await button(page, '返回首页').click();
  await expect(button(page, /^查看 /).first()).toBeVisible();
  await tab.click();
  await expect(title).toBeVisible();
  await page.unroute('**/*');
  await expect(title).toBeHidden();
  await expect(page).toHaveTitle('朋友圈 · Lumo');
  await expect(page.getByText(/糟糕|页面资源已过期/)).toBeHidden();
});
