import { expect, type Page } from '@playwright/test';
import { ChatMessageType, ContentItemType } from '@/shared/chat/message-content';
import { button, field } from './controls';
import { createPublicWork, makeCharacterDraft } from './creation';
import { delayRequest, planFault, test } from './flow';
import { openWork } from './openWork';
import { createAccount, openSignedIn, post, signIn } from './signIn';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

/** Opens the comments of a new character as a guest. */
async function openComments(page: Page) {
  const author = await createAccount(page);
  const id = await createPublicWork(page, author.token, makeCharacterDraft('阿初', '', true));
  await page.goto(`/work-overview?userId=${id}`);
  await tab(page, '评论').click();
}

test('a guest can browse a story, then sign in to enter it, like it and report a comment', async ({
  page,
}) => {
  await openWork(page, '长安食肆');
  await tab(page, '开场白').click();
  await expect(page.getByText('薛三娘').first()).toBeVisible();
  await tab(page, '角色').click();
  await button(page, /^薛三娘/).click();
  const card = page.getByRole('dialog');
  await expect(card.getByText('人设')).toBeVisible();
  const portrait = button(page, '全屏查看薛三娘肖像');
  await portrait.click();
  await expect(portrait).not.toBeFocused(); // the open picture has taken the focus
  await page.keyboard.press('Escape');
  await expect(portrait).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(card).toBeHidden();

  await button(page, '进入剧本').click();
  await expect(page.getByText('您需要登录后才能继续')).toBeVisible();
  const leaveStory = async () => {
    await expect(page).toHaveURL(/\/skit\?sessionId=/);
    const tour = button(page, '请点这里打开「设置」');
    await expect(tour).toBeVisible();
    await page.goBack(); // closes the tour
    await expect(tour).toBeHidden();
    await page.goBack();
    await expect(page).toHaveURL(/\/work-overview/);
  };
  await signIn(page);
  await leaveStory();
  await button(page, '进入剧本').dblclick();
  await leaveStory();

  await button(page, '喜欢').dblclick();
  await expect(button(page, '取消喜欢')).toBeVisible();
  await tab(page, '评论').click();
  await button(page, '举报').first().click();
  await button(page, '提交').click();
  await expect(page.getByText('举报已提交')).toBeVisible();
});

test('a long web address in an opening wraps at the edge of the page', async ({ page }) => {
  const { token } = await createAccount(page);
  const value = `门上写着lumo.example/${'a'.repeat(60)}`;
  const id = await createPublicWork(page, token, {
    ...makeCharacterDraft('阿初', '', true),
    prologue: {
      type: ChatMessageType.UserOrAgentMessage,
      contents: [{ type: ContentItemType.Narrator, value }],
    },
  });
  await page.goto(`/work-overview?userId=${id}`);
  await tab(page, '开场白').click();
  await expect(page.getByText(value)).toBeInViewport({ ratio: 1 });
});

test("a guest's like is sent after sign-in, and a story does not open after the user has left", async ({
  page,
}) => {
  await openWork(page, '合租公约');
  await button(page, '喜欢').click();
  await signIn(page);
  await expect(button(page, '取消喜欢')).toBeVisible();

  const release = await delayRequest(page, '**/chat/addFriend');
  await button(page, '进入剧本').click();
  await expect(page.getByText('正在进入剧本…')).toBeVisible();
  await page.goBack();
  await release();
  await expect(page.getByText('正在进入剧本…')).toBeHidden();
  await expect(page).toHaveURL(/\/discovery$/);
});

test('comments can be written, answered, liked, paged and deleted', async ({ page }) => {
  await openComments(page);
  const composer = page.getByRole('textbox');
  await composer.fill('第0条留言');
  await button(page, '发送').click();
  const commentResponse = page.waitForResponse('**/comments/create');
  await signIn(page);
  await commentResponse;
  await page.reload();
  await tab(page, '评论').click();
  await expect(page.getByText('第0条留言')).toBeVisible();
  const write = async (text: string) => {
    await composer.fill(text);
    await button(page, '发送').click();
    await expect(composer).toHaveValue('');
  };
  for (let number = 1; number <= 11; number += 1) await write(`第${number}条留言`);
  await expect(tab(page, '评论')).toHaveText(/12/);
  await composer.fill('一句很长的话'.repeat(20));
  await expect(composer).toHaveCSS('height', '80px');
  await composer.fill('');
  await expect(composer).toHaveCSS('height', '32px');

  await tab(page, '介绍').click();
  await tab(page, '评论').click();
  await expect(page.getByText('第0条留言')).toBeHidden();
  await button(page, '加载更多评论').click();
  await expect(page.getByText('第0条留言')).toBeVisible();
  await expect(button(page, '加载更多评论')).toBeHidden();

  await button(page, '回复').last().click();
  await expect(page.getByText(/^回复 @/)).toBeVisible();
  await write('还有一句');
  await button(page, '点赞').last().click();
  await expect(button(page, '取消点赞')).toHaveText(/1/);
  await button(page, /收起回复/).click();
  await button(page, /展开1条回复/).click();
  await expect(page.getByText('还有一句')).toBeVisible();

  await planFault(page, { path: '/works/comments/delete', error: '现在不能删除' });
  await button(page, '删除').last().click();
  await button(page, '确定').click();
  await expect(page.getByText('现在不能删除')).toBeVisible();
  await expect(page.getByText('还有一句')).toBeVisible();
  await button(page, '确定').click();
  await expect(page.getByText('还有一句')).toBeHidden();
  await expect(tab(page, '评论')).toHaveText(/12/);
});

test("a user's new reply scrolls into view below the existing replies", async ({ page }) => {
  const { phone, token } = await createAccount(page);
  const userId = await createPublicWork(page, token, makeCharacterDraft('阿初', '', true));
  const write = (content: string, replyToCommentId?: string) =>
    post(page, token, '/works/comments/create', { userId, content, replyToCommentId });
  const { comment_id } = await write('有人在追吗');
  for (let number = 1; number <= 5; number += 1) await write(`第${number}个在追`, comment_id);
  await openSignedIn(page, phone, `/work-overview?userId=${userId}&tab=comments`);
  await button(page, '回复').click();
  await page.getByRole('textbox').fill('我也在追');
  await button(page, '发送').click();
  await expect(page.getByText('第5个在追')).toBeVisible();
  const own = page.getByText('我也在追');
  await expect(own).toBeInViewport({ ratio: 1 });
  const bar = await page.getByRole('textbox').boundingBox();
  await expect.poll(async () => (await own.boundingBox())?.y).toBeLessThan((bar?.y ?? 0) - 20);
});

test('a typed comment survives an expired session and can be sent after sign-in', async ({
  page,
}) => {
  await openComments(page);
  const composer = page.getByRole('textbox');
  await button(page, '参与评论').click();
  await signIn(page);
  await tab(page, '评论').click();
  await composer.fill('星期三还好吗');
  await page.route(
    '**/comments/create',
    (route) => route.fulfill({ status: 401, json: { success: false } }),
    { times: 1 },
  );
  await button(page, '发送').click();
  await expect(page.getByText('发送失败')).toBeVisible();
  await expect(composer).toHaveValue('星期三还好吗');

  await button(page, '发送').click();
  await field(page, '验证码').fill('1234');
  await button(page, '登录').click();
  await expect(composer).toHaveValue('');
  await expect(page.getByText('星期三还好吗')).toHaveCount(1);
});

test('a link to a missing work offers a way back to the discovery page', async ({ page }) => {
  await page.goto('/web-app/work-overview?userId=0');
  await expect(page.getByText('作品已不存在或暂时无法访问')).toBeVisible();
  await button(page, '关闭').click();
  await button(page, '返回').click();
  await expect(page).toHaveURL(/\/discovery$/);
});
