import { expect, type Page } from '@playwright/test';
import { button, closeToast, closeTour } from './controls';
import { planFault, test } from './flow';
import { signIn } from './signIn';

const rows = (page: Page) => button(page, /^Chat with/);

/**
 * Opens a list of chats as a new user. Returns a function that adds chats as another device would.
 */
async function openList(page: Page, path: string) {
  await page.goto('/phone-login');
  await signIn(page);
  const listRequest = page.waitForRequest('**/chat/getSessionList*');
  await page.goto(path);
  const { authorization = '' } = await (await listRequest).allHeaders();
  return async (userId: string, session_mode: string) => {
    const options = { headers: { authorization }, data: { userId, session_mode } };
    await expect(await page.request.post('/api/chat/addFriend', options)).toBeOK();
  };
}

test('a list of chats that fails to load reports this and can be reloaded', async ({ page }) => {
  await page.route('**/chat/getSessionList*', (route) => route.fulfill({ status: 500 }));
  await openList(page, '/messages');
  await expect(page.getByText('加载失败', { exact: true })).toBeVisible();
  await page.unrouteAll();
  await button(page, '重新加载').click();
  await expect(page.getByText('去「发现」进入剧本吧')).toBeVisible();
});

test('the messages tab shows unread stories and chats and opens them', async ({ page }) => {
  const addSession = await openList(page, '/messages');
  await expect(page.getByText('去「发现」进入剧本吧')).toBeVisible();
  await expect(button(page, '系统通知')).toHaveText(/暂无系统通知/);

  await addSession('20033', 'skit');
  await addSession('20004', 'skit');
  await addSession('20004', 'minichat');
  await button(page, '发现').click();
  await button(page, '消息').click();
  await expect(rows(page)).toHaveText([/霍临渊.*地铁站.*1$/s, /月亮邮局.*邮戳.*1$/s]);
  await expect(button(page, '消息')).toHaveText(/3/);

  await button(page, '微聊未读').click();
  await expect(page).toHaveURL(/minichat\/chat\?sessionId=/);
  await expect(page.getByText('它不认识我。', { exact: true })).toBeVisible();
  await page.goBack();
  await expect(button(page, '微聊未读')).toBeHidden();
  await expect(button(page, '消息')).toHaveText(/2/);

  const markAllRead = async () => {
    await button(page, '打开菜单').click();
    await page.getByRole('menuitem', { name: '全部标记已读' }).click();
  };
  await planFault(page, { path: '/notifications/markAllAsRead', error: '系统繁忙' });
  await markAllRead();
  await expect(page.getByText('标记失败，请稍后重试')).toBeVisible();
  await expect(rows(page).first()).toHaveText(/1$/);
  await closeToast(page);
  await markAllRead();
  await expect(page.getByText('已全部标记为已读')).toBeVisible();
  await expect(rows(page)).toHaveText([/[^1]$/, /[^1]$/]);
  await expect(button(page, '消息')).not.toHaveText(/\d/);

  await button(page, 'Chat with 月亮邮局').click();
  await expect(page).toHaveURL(/\/skit\?sessionId=/);
  await closeTour(page);
  await page.goBack();
  await expect(rows(page)).toHaveText([/月亮邮局/, /霍临渊/]);
});

test('a chat has its own row in the messages tab until its character also has a story', async ({
  page,
}) => {
  const addSession = await openList(page, '/messages');
  await addSession('20004', 'minichat');
  await page.reload();
  await expect(rows(page)).toHaveText([/霍临渊.*1$/s]);
  await expect(button(page, '消息')).toHaveText(/1/);
  await rows(page).click();
  await expect(page.getByText('它不认识我。', { exact: true })).toBeVisible();
  await button(page, '返回').click();
  await expect(page).toHaveURL(/\/messages$/);
  await expect(rows(page)).toHaveText([/[^1]$/]);
  await expect(button(page, '消息')).not.toHaveText(/\d/);

  await addSession('20004', 'skit');
  await page.reload();
  await expect(rows(page)).toHaveText([/地铁站/]);
  await rows(page).click();
  await expect(page).toHaveURL(/\/skit\?sessionId=/);
});

test('scrolling reaches a story that follows a page of hidden chats', async ({ page }) => {
  const addSession = await openList(page, '/messages');
  await addSession('20033', 'skit');
  for (const mode of ['minichat', 'skit']) {
    for (let id = 20001; id <= 20020; id += 1) await addSession(`${id}`, mode);
  }
  await page.reload();
  await expect(rows(page).first()).toBeVisible();
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(button(page, 'Chat with 月亮邮局')).toBeVisible({ timeout: 1000 });
  }).toPass();
});

test("the mini phone's chats can be searched by name and last message", async ({ page }) => {
  const addSession = await openList(page, '/mini-phone/apps/minichat');
  await addSession('20033', 'skit');
  await addSession('20004', 'minichat');
  await addSession('20010', 'minichat');
  await page.reload();
  await expect(rows(page)).toHaveText([/谢无咎/, /霍临渊/]);

  const search = page.getByRole('textbox', { name: '搜索' });
  await search.fill(' 地铁站 ');
  await expect(rows(page)).toHaveText([/霍临渊/]);
  await search.fill('月亮邮局');
  await expect(page.getByText('暂时没有找到相关会话')).toBeVisible();
  await button(page, '清除搜索内容').click();
  await expect(rows(page)).toHaveCount(2);
  await search.fill('谢');
  await rows(page).click();
  await expect(page).toHaveURL(/minichat\/chat\?sessionId=/);
  await button(page, '返回').click();
  await expect(search).toHaveValue('谢');
  await button(page, '返回').click();
  await expect(page).toHaveURL(/\/discovery$/);
});

test('a long list of chats keeps its scroll position when the user returns from a chat', async ({
  page,
}) => {
  const addSession = await openList(page, '/mini-phone/apps/minichat');
  for (let id = 20001; id <= 20020; id += 1) await addSession(`${id}`, 'minichat');
  await page.reload();
  await expect(rows(page).first()).toBeVisible();
  await page.mouse.move(195, 500);
  const newest = rows(page).first();
  await expect(async () => {
    await page.mouse.wheel(0, 500); // no effect until the list is laid out
    await expect(newest).not.toBeInViewport({ timeout: 1000 });
  }).toPass();
  await rows(page).nth(12).click();
  await expect(page).toHaveURL(/minichat\/chat\?sessionId=/);
  await button(page, '返回').click();
  await expect(rows(page).nth(12)).toBeInViewport();
  await expect(newest).not.toBeInViewport();
});
