import { expect, type Page } from '@playwright/test';
import { button, chooseFiles, closeToast, field, hold, swipeLeft, tapAndUncover } from './controls';
import { waitUntilStored } from './creation';
import { delayRequest, finish, planFault, test } from './flow';
import { createAccount, get, openSignedIn, post, signIn } from './signIn';

const CHARACTERS = [
  'lin-xia',
  'luo',
  'xu-nian',
  'tuan-zi',
  'bai-li',
  'ling-qi',
  'wu-ya',
  'nian-nian',
];
const NINE_PICTURES = [...CHARACTERS, 'ye-fusu'].map(
  (key) => `local-server/pictures/scenes/${key}.webp`,
);

const LIN_XIA = '20001';

/** Makes one of the user's AI friends publish, like or comment on a post. */
const triggerFriendAction = (
  page: Page,
  data: { phone: string; kind: string; postId?: string | null },
) => page.request.post('/control/moments/act', { data });

/** Creates a user who is allowed to publish posts and has the given characters as friends. */
async function createMomentsUser(page: Page, friends = [LIN_XIA]) {
  const { phone, token } = await createAccount(page);
  const call = (path: string, data: object = {}) => post(page, token, path, data);
  const read = (path: string) => get(page, token, path);
  await call('/users/updateEulaAgreement');
  for (const userId of friends) await call('/chat/addFriend', { userId });
  return { phone, call, read };
}

const pick = (page: Page, files: Parameters<typeof chooseFiles>[2]) =>
  chooseFiles(page, '添加图片或视频', files);

test('a moment with nine images can be posted, discussed with a friend and deleted', async ({
  page,
}) => {
  const { phone } = await createMomentsUser(page);
  await openSignedIn(page, phone, '/moments-compose');
  await field(page, '这一刻的想法').fill('今天加班到十点，好累');
  await pick(page, NINE_PICTURES);
  const crosses = button(page, '移除媒体');
  await tapAndUncover(page, crosses.first(), crosses.first());
  await expect(crosses).toHaveCount(8);
  await pick(page, NINE_PICTURES.slice(0, 1));
  await expect(crosses).toHaveCount(9);
  await expect(button(page, '添加图片或视频')).toBeHidden();
  const posted = page.waitForResponse('**/confessions/create');
  await button(page, '发表').click();
  expect((await (await posted).json()).data.image_urls).toHaveLength(9);
  await expect(page).not.toHaveURL(/moments-compose/);
  await finish(page);

  await page.goto('/user-moments');
  await expect(button(page, '查看第9张图片')).toBeVisible();
  await button(page, '查看与我的互动消息').click();
  await page.getByText('先喝。哭也是要力气的。').click();
  await expect(page).toHaveURL(/confession-detail.*commentId=/);
  const input = page.getByRole('textbox');
  await page.getByText('先喝。哭也是要力气的。').click();
  await input.fill('那我喝了');
  await button(page, '发送').click();
  const first = page.getByText('回复 @林夏: 那我喝了');
  await first.click();
  await input.fill('还要一盒');
  await button(page, '发送').click();
  await expect(page.getByText(/回复 @.+: 还要一盒/)).toBeVisible();
  await expect(input).toHaveValue('');
  await button(page, '更多操作').first().click();
  await page.getByRole('menuitem', { name: /^评论 \(/ }).click();
  await expect(input).toBeFocused();
  await button(page, /的头像$/)
    .first()
    .click();
  await expect(page).toHaveURL(/user-moments\?userId=/);
  await page.goBack();

  await button(page, '删除帖子').click();
  await button(page, '删除').click();
  await expect(page.getByText('帖子删除成功')).toBeVisible();
  await expect(page).not.toHaveURL(/confession-detail/);
  await page.goto('/user-moments');
  await expect(page.getByText('今天加班到十点，好累')).toBeHidden();
});

test('an unfinished moment survives a restart, and a double tap on the camera does not publish it', async ({
  page,
}) => {
  const { phone, read } = await createMomentsUser(page, []);
  await openSignedIn(page, phone, '/moments-compose');
  await field(page, '这一刻的想法').fill('还没写完');
  await waitUntilStored(page);
  await page.goto('/user-moments');
  const enabledPost = page.getByRole('button', { name: '发表', disabled: false });
  await tapAndUncover(page, button(page, '发动态'), enabledPost);
  await expect(field(page, '这一刻的想法')).toHaveValue('还没写完');
  expect((await read('/confessions/getListByUserId')).items).toEqual([]);
});

test('a video and its text are kept when the session expires, and are posted only once', async ({
  page,
}) => {
  const { phone, read } = await createMomentsUser(page, []);
  await page.goto('/notifications');
  await signIn(page, phone);
  const clip = await page.evaluate(async () => {
    const canvas = document.createElement('canvas');
    const brush = canvas.getContext('2d');
    const recorder = new MediaRecorder(canvas.captureStream(20), { mimeType: 'video/webm' });
    const recording = new Promise<Blob>((resolve) => {
      recorder.ondataavailable = ({ data }) => resolve(data);
    });
    recorder.start();
    for (let frame = 0; frame < 12; frame++) {
      if (brush) brush.fillStyle = `hsl(${frame * 30} 80% 60%)`;
      brush?.fillRect(0, 0, 300, 150);
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
    recorder.stop();
    return [...new Uint8Array(await (await recording).arrayBuffer())];
  });
  await page.goto('/user-moments');
  await button(page, '发动态').click();
  await field(page, '这一刻的想法').fill('灯塔的第一夜');
  await pick(page, { name: 'night.webm', mimeType: 'video/webm', buffer: Buffer.from(clip) });
  await expect(button(page, '移除媒体')).toHaveCount(1);

  await planFault(page, { path: '/confessions/create', status: 401, error: '登录已失效' });
  await button(page, '发表').click();
  await field(page, '验证码').fill('1234');
  await button(page, '登录').click();
  await expect(field(page, '这一刻的想法')).toHaveValue('灯塔的第一夜');
  await expect(button(page, '移除媒体')).toHaveCount(1);
  await button(page, '发表').dblclick();
  await expect(page.getByText('灯塔的第一夜')).toBeVisible();
  await expect(page).toHaveURL(/user-moments/);
  const { items } = await read('/confessions/getListByUserId');
  expect(items).toMatchObject([{ content: '灯塔的第一夜', video_urls: [expect.any(String)] }]);
});

test('on a poor connection, the page ends up with the same likes and comments as the server', async ({
  page,
}) => {
  const { phone, call, read } = await createMomentsUser(page, []);
  const { confession_id } = await call('/confessions/create', { content: '信号不太好' });
  await openSignedIn(page, phone, `/confession-detail?postId=${confession_id}`);
  const faults = [{ error: '点不动了' }, { loseResponse: true }, { delayMs: 700 }, {}];
  for (let turn = 0; turn < 10; turn++) {
    const fault = faults[turn % faults.length];
    if (turn % 4 < 3) {
      await planFault(page, { path: '/confessions/votes/vote', ...fault });
      await planFault(page, { path: '/confessions/comments/create', ...fault });
    }
    const voted = page.waitForResponse('**/confessions/votes/vote');
    await button(page, '更多操作').first().click();
    await page.getByRole('menuitem', { name: /^喜欢 \(/ }).click();
    await voted;
    const sent = page.waitForResponse('**/confessions/comments/create');
    await page.getByRole('textbox').fill(`第${turn}句`);
    await button(page, '发送').click();
    await sent;
  }
  const comments = await read(
    `/confessions/comments/getListByConfessionId?confessionId=${confession_id}`,
  );
  const { vote_score } = await read(`/confessions/getPublicById?id=${confession_id}`);
  await expect(page.getByText(/^第\d句$/)).toHaveText(
    comments.items.map(({ content }: { content: string }) => content),
  );
  await expect(page.getByLabel(/人喜欢$/)).toHaveCount(vote_score > 0 ? 1 : 0);
  await page.goto('/user-moments');
  await expect(page.getByText(`${comments.items.length}条评论`)).toBeVisible();
});

test('a long feed keeps its position and announces new posts further up', async ({ page }) => {
  const { phone, read } = await createMomentsUser(page);
  await page.request.post('/control/moments/fill', { data: { phone, count: 1000 } });
  await openSignedIn(page, phone, '/user-moments');
  await expect(page.getByText(/^1\. /)).toBeVisible();
  await page.mouse.move(195, 500);
  const row = page.getByText(/^40\. /);
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    expect(await row.count()).toBe(1);
  }).toPass({ intervals: [50] });
  const place = async () => Math.round((await row.boundingBox())?.y ?? -1);
  await row.hover(); // waits until the list stops moving
  const initialPlace = await place();
  await row.click();
  await expect(page).toHaveURL(/confession-detail/);
  await expect(page.getByText('朋友圈详情')).toBeVisible();
  const postId = new URL(page.url()).searchParams.get('postId');
  for (const kind of ['comment', 'comment']) {
    await triggerFriendAction(page, { phone, kind, postId });
  }
  const postResponse = await triggerFriendAction(page, { phone, kind: 'post' });
  const { content } = await read(
    `/confessions/getPublicById?id=${(await postResponse.json()).data.id}`,
  );
  await page.goBack();
  await expect(button(page, '有新动态，点击查看')).toBeVisible();
  await expect(page.getByText('3条评论')).toBeVisible();
  expect(Math.abs((await place()) - initialPlace)).toBeLessThan(3);
  await button(page, '有新动态，点击查看').click();
  await expect(page.getByText(content)).toBeInViewport();
});

test('the feed in the chat app updates when the reader returns to it, even far down the list', async ({
  page,
}) => {
  const { phone, call } = await createMomentsUser(page, []);
  const ids: string[] = [];
  for (let day = 0; day < 40; day++) {
    const post = await call('/confessions/create', { content: `出门的第${day}天` });
    ids.push(post.confession_id);
  }
  await openSignedIn(page, phone, '/mini-phone/apps/minichat?tab=moments');
  const postOfDay = (number: number) => page.getByText(`出门的第${number}天`, { exact: true });
  await expect(postOfDay(39)).toBeVisible();
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await expect(postOfDay(15)).toBeInViewport({ timeout: 1 });
  }).toPass({ intervals: [50] });
  await postOfDay(15).hover(); // waits until the list stops moving
  const place = async () => (await postOfDay(15).boundingBox())?.y ?? -1;
  const initialPlace = await place();

  // Delays the reload that starts when the user returns to the feed, until the user has left it
  // again.
  await call('/confessions/delete', { id: ids[30] });
  await button(page, '通讯录').click();
  const release = await delayRequest(page, /getPublicList\?.*cursor=/);
  await button(page, '朋友圈').click();
  await button(page, '通讯录').click();
  await release();
  await button(page, '朋友圈').click();
  await expect(postOfDay(15)).toBeInViewport();
  await expect(postOfDay(30)).toBeHidden();
  expect(Math.abs((await place()) - initialPlace)).toBeLessThan(3);

  await button(page, '通讯录').click();
  for (const number of [25, 8]) await call('/confessions/delete', { id: ids[number] });
  for (const number of [24, 9]) {
    await call('/confessions/comments/create', { confession_id: ids[number], content: '真好' });
  }
  await button(page, '朋友圈').click();
  await expect(page.getByText('1条评论')).toHaveCount(2);
  await expect(postOfDay(25)).toBeHidden();
  await expect(postOfDay(8)).toBeHidden();
  expect(Math.abs((await place()) - initialPlace)).toBeLessThan(3);
});

test('a page of a feed that fails to load is retried on a tap or when the reader returns', async ({
  page,
}) => {
  const { phone, call } = await createMomentsUser(page, []);
  for (let day = 0; day < 25; day++) {
    await call('/confessions/create', { content: `出门的第${day}天` });
  }
  const refused = { json: { success: false, error: '服务器很忙' } };
  const nextPages = [refused, undefined, refused];
  await page.route(/getPublicList\?.*cursor=/, (route) => {
    const answer = nextPages.shift();
    return answer ? route.fulfill(answer) : route.continue();
  });
  await openSignedIn(page, phone, '/mini-phone/apps/minichat?tab=moments');
  const postOfDay = (number: number) => page.getByText(`出门的第${number}天`, { exact: true });
  const retry = button(page, '加载失败，点此重试');
  await page.mouse.move(195, 500);
  const scrollToFailure = () =>
    expect(async () => {
      await page.mouse.wheel(0, 400);
      await expect(retry).toBeInViewport({ timeout: 100 });
    }).toPass({ intervals: [50] });
  await scrollToFailure();
  await retry.click();
  await expect(postOfDay(5)).toBeVisible();
  await scrollToFailure();

  await button(page, '通讯录').click();
  await button(page, '朋友圈').click();
  await expect(postOfDay(0)).toBeVisible();
  await expect(retry).toBeHidden();
});

test('a moment under review is marked in the feed, even if its author left while posting it', async ({
  page,
}) => {
  const { phone } = await createMomentsUser(page, []);
  await openSignedIn(page, phone, '/user-moments');
  await button(page, '发动态').click();
  await field(page, '这一刻的想法').fill('加我微信，写完就走');
  const release = await delayRequest(page, '**/confessions/create');
  await button(page, '发表').click();
  const reloaded = page.waitForResponse('**/confessions/getPublicList?*');
  await page.goBack();
  await reloaded;
  await release();
  await expect(page.getByText('加我微信，写完就走')).toBeVisible();
  await expect(page.getByText('审核中')).toBeVisible();
});

test('a user can search, edit, purify and delete their own posts', async ({ page }) => {
  const { phone, call, read } = await createMomentsUser(page, []);
  await call('/confessions/create', { content: '别的事情' });
  await call('/confessions/create', { content: '放不下的旧事' });
  await page.clock.install();
  await page.goto('/confess-list');
  await signIn(page, phone);
  const search = page.getByRole('textbox');
  await search.fill('旧事');
  await search.press('Enter');
  await expect(page.getByText('别的事情')).toBeHidden();
  await page.getByText('放不下的旧事').click();

  await button(page, '编辑帖子').click();
  await field(page, '帖子内容').fill('慢慢放下了');
  await button(page, '提交帖子').click();
  await expect(page.getByText('更新成功～')).toBeVisible();
  await planFault(page, { path: '/confessions/purify', error: '现在不能净化' });
  await hold(page, /purify this confession/, 7.1);
  await expect(page.getByText('现在不能净化')).toBeVisible();
  expect((await read('/users/getMe')).energy_pack).toBe(200);
  await closeToast(page);
  await hold(page, /purify this confession/, 7.1);
  await expect(page.getByText('净化完成，您已获得救赎，从放下到寻找平静！')).toBeVisible();
  expect((await read('/users/getMe')).energy_pack).toBe(185);

  await page.goto('/confess-list');
  await swipeLeft(page, page.getByText('慢慢放下了'));
  await button(page, 'Delete').first().click();
  await button(page, '删除').click();
  await expect(page.getByText('慢慢放下了')).toBeHidden();
  await expect(page.getByText('别的事情')).toBeVisible();
});

test('a character friend posts nothing on its own while its activity is off, and can be blocked', async ({
  page,
}) => {
  const { phone, call } = await createMomentsUser(page, []);
  await openSignedIn(page, phone, '/user-moments');
  await button(page, '开启朋友圈和人生线').click();
  await page.getByRole('switch', { name: '自主活动' }).click();
  const reloaded = page.waitForResponse('**/confessions/getPublicList*');
  await button(page, '保存配置').click();
  await expect(page.getByText('配置已保存')).toBeVisible();
  await reloaded;
  await call('/chat/addFriend', { userId: LIN_XIA });
  await finish(page);
  await page.reload();
  await expect(page.getByText('加好友后，过一天TA们就会发动态啦～')).toBeVisible();

  await triggerFriendAction(page, { phone, kind: 'post' });
  await page.reload();
  await expect(page.getByText('林夏')).toBeVisible();
  const { confession_id } = await call('/confessions/create', { content: '有人在吗' });
  await triggerFriendAction(page, { phone, kind: 'comment' });
  await page.goto(`/confession-detail?postId=${confession_id}`);
  await button(page, '更多操作').nth(1).click();
  await page.getByRole('menuitem', { name: '屏蔽该用户' }).click();
  await expect(page.getByText('已屏蔽')).toBeVisible();
  await page.goto('/my-block-list');
  await expect(page.getByText('林夏')).toBeVisible();
  await button(page, '取消屏蔽').click();
  await expect(page.getByText('你还没有屏蔽任何内容')).toBeVisible();
  await page.goto(`/confession-detail?postId=${confession_id}`);
  await expect(page.getByText('林夏')).toBeVisible();
});

test('a double tap opens the cover without closing it again', async ({ page }) => {
  await page.goto('/user-moments');
  const opened = button(page, '收起朋友圈封面');
  await tapAndUncover(page, button(page, '查看朋友圈封面'), opened);
  await expect(opened).toBeVisible();
  await opened.click();
  await expect(opened).toBeHidden();
});
