import { expect } from '@playwright/test';
import { button, field } from './controls';

import { planFault, test } from './flow';
import { openChat } from './openChat';
import { createAccount, post, signIn } from './signIn';

/**
 * The address of each page, the request that loads its content, and the message if that content no
 * longer exists.
 */
const PAGES = [
  ['/user-profile?userId=0', '/users/getById', '用户不存在或已注销'],
  ['/work-overview?userId=0', '/works/getOverview', '作品已不存在或暂时无法访问'],
  ['/confession-detail?postId=0', '/confessions/getPublicById', '哎呀报错了：帖子不存在或已删除'],
  ['/confess?confessId=0', '/confessions/getById', '帖子不存在或已删除'],
  ['/interpretation?divinationId=0', '/divinations/getById', '未找到占卜记录（ID：0）'],
  ['/article?articleId=0', '/articles/getById', /文章不存在或已下线$/],
  ['/agent-cast-snapshot?userId=0', '/skits/getCastSource', '角色不存在'],
  ['/character-create?forkUserId=0', '/forkCustom/getSettings', '设定不存在或已删除'],
  ['/skit?sessionId=0&toUserId=0', '/chat/getSessionInfo', '会话不存在或已删除'],
  [
    '/mini-phone/apps/minichat/chat?sessionId=0&toUserId=0',
    '/chat/getSessionInfo',
    '会话不存在或已删除',
  ],
  [
    '/mini-phone/apps/minichat/chat-detail?sessionId=0&toUserId=0',
    '/chat/getSessionInfo',
    '会话不存在或已删除',
  ],
  ['/user-task-submit?user_task_id=0', '/user-task/getDetail', '任务不存在或已下架'],
] as const;

test('a page offers a retry only while its content may still exist', async ({ page }) => {
  const { phone } = await createAccount(page);
  await page.goto('/phone-login');
  await signIn(page, phone);
  const outsideToasts = page.locator(':not([data-testid="message-toast"] *)');
  const pageText = (text: string | RegExp) =>
    page.getByText(text, { exact: true }).and(outsideToasts);
  for (const [address, path, text] of PAGES) {
    await planFault(page, { path, status: 500 });
    await page.goto(address);
    const retry = button(page, /^(重新加载|加载失败，点此重试)$/);
    await retry.click();
    await expect(pageText(text)).toBeVisible();
    await expect(retry).toBeHidden();
  }
  await page.goto('/user-moments?userId=0');
  await expect(pageText('用户不存在或已注销')).toBeVisible();
  await expect(pageText('Lumo')).toBeHidden(); // the app's name isn't shown instead of the user's
});

test('a friend with a deleted account appears as "Deleted User" and can be removed', async ({
  page,
}) => {
  const [mine, theirs] = [await createAccount(page), await createAccount(page)];
  await post(page, theirs.token, '/users/update', { nickname: '小雨' });
  await openChat(page, theirs.userId, mine.phone);
  await post(page, theirs.token, '/users/delete', {});

  const [chats, contacts] = ['/mini-phone/apps/minichat', '/mini-phone/apps/minichat?tab=contacts'];
  const deletedUserName = page.getByText('Deleted User', { exact: true }).filter({ visible: true });
  await page.goto(chats);
  await button(page, 'Chat with Deleted User').click();
  await button(page, '打开聊天详情').click();
  await expect(deletedUserName).toBeVisible();
  await page.goto(contacts);
  await button(page, 'Deleted User').click();
  await expect(page.getByRole('heading', { name: 'Deleted User' })).toBeVisible();
  await expect(page.getByText(/小雨|DELETED/)).toHaveCount(0);

  await button(page, '更多操作').click();
  await page.getByRole('menuitem', { name: '删除朋友' }).click();
  await button(page, '删除').click();
  await expect(page.getByText('已删除')).toBeVisible();
  await page.goto(contacts);
  await expect(page.getByText('还没有好友，去发现好友看看吧')).toBeVisible();
  await page.goto(chats);
  await expect(page.getByText(/通讯录添加好友/)).toBeVisible();
});

test('an action on a chat or post that was deleted elsewhere reports the deletion', async ({
  page,
}) => {
  const { phone, token } = await createAccount(page);
  await openChat(page, '20023', phone);
  const sessionId = new URL(page.url()).searchParams.get('sessionId');
  await post(page, token, `/chat/deleteSession?sessionId=${sessionId}`, {});
  await field(page, '输入消息').fill('在吗');
  await button(page, '发送消息').click();
  await expect(page.getByText('会话不存在或已删除')).toBeVisible();

  const { confession_id } = await post(page, token, '/confessions/create', { content: '下雨了' });
  await page.goto(`/confession-detail?postId=${confession_id}`);
  await expect(page.getByText('下雨了')).toBeVisible();
  await post(page, token, '/confessions/delete', { id: confession_id });
  await button(page, '更多操作').first().click();
  await page.getByRole('menuitem', { name: /^喜欢 \(/ }).click(); // AI friends may change the count
  await expect(page.getByText('帖子不存在或已删除')).toBeVisible();
});
