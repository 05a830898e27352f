import { expect, type Page } from '@playwright/test';
import { listen } from '../../local-server/listen';
import { button, closeToast, field } from './controls';
import { createPublicWork, makeCharacterDraft } from './creation';
import { delayRequest, finish, planFault, test } from './flow';
import { createAccount, openSignedIn, post, signIn } from './signIn';

/** Simulates that the user leaves the app and returns to it. */
async function returnToApp(page: Page) {
  for (const state of ['hidden', 'visible']) {
    await page.evaluate((visibility) => {
      Object.defineProperty(document, 'visibilityState', { value: visibility, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  }
}

test('an open page updates when the user returns to the app', async ({ page }) => {
  const { phone, token } = await createAccount(page);
  const call = (path: string, data: object) => post(page, token, path, data);
  await page.request.post('/control/energy', { data: { phone, earnings: 300 } });
  await call('/user-earnings/applyWithdraw', {
    amount: 200,
    contact_type: 'qq',
    contact_account: '10001',
  });
  await openSignedIn(page, phone, '/user-earnings-withdraw');
  await expect(page.getByText(/^提现中，请注意/)).toBeVisible();
  await finish(page);
  await returnToApp(page);
  await expect(button(page, '发起提现')).toBeVisible();
  await expect(page.getByText('100.00', { exact: true })).toBeVisible();

  await call('/user-task/submit', {
    user_task_id: 'feedback',
    text_content: '打开聊天时，键盘会挡住最后一句话',
  });
  await page.goto('/user-task-submit?user_task_id=feedback');
  await expect(page.getByText('待审核')).toBeVisible();
  await finish(page);
  await returnToApp(page);
  await expect(page.getByText('已通过')).toBeVisible();

  await call('/users/updateEulaAgreement', {});
  const { confession_id } = await call('/confessions/create', { content: '有人在吗' });
  await page.goto(`/confession-detail?postId=${confession_id}`);
  await expect(page.getByText('暂无评论')).toBeVisible();
  await call('/confessions/comments/create', { confession_id, content: '在的' });
  await returnToApp(page);
  await expect(page.getByText('在的')).toBeVisible();

  const userId = await createPublicWork(page, token, makeCharacterDraft('阿初', '', true));
  await page.goto(`/work-overview?userId=${userId}&tab=comments`);
  await expect(page.getByText('暂无评论')).toBeVisible();
  await call('/works/comments/create', { userId, content: '写得真好' });
  await returnToApp(page);
  await expect(page.getByText('写得真好')).toBeVisible();
});

/**
 * Publishes an app update on the local server. With `platform: 'android'`, the browser is offered
 * the updates for Android phones.
 */
const publishRelease = (page: Page, data: object) =>
  page.request.post('/control/release', { data });

test('new notifications are counted on the messages tab and open the pages they are about', async ({
  page,
}) => {
  const creator = await createAccount(page);
  const reader = await createAccount(page);
  await page.goto('/messages');
  await signIn(page, creator.phone);
  await expect(button(page, '系统通知')).toHaveText(/暂无系统通知/);

  const userId = await createPublicWork(page, creator.token, makeCharacterDraft('阿初', '', true));
  await createPublicWork(page, creator.token, makeCharacterDraft('加微信 achu', '', true));
  const task = { user_task_id: 'feedback', text_content: '打开聊天时，键盘会挡住最后一句话' };
  await post(page, creator.token, '/user-task/submit', task);
  await page.request.post('/control/energy', { data: { phone: creator.phone, earnings: 200 } });
  const payout = { amount: 200, contact_type: 'qq', contact_account: '10001' };
  await post(page, creator.token, '/user-earnings/applyWithdraw', payout);
  await finish(page);
  await post(page, reader.token, '/works/toggleLike', { userId });
  await post(page, reader.token, '/works/comments/create', { userId, content: '写得真好' });

  await button(page, '发现').click();
  await button(page, '消息').click();
  await expect(button(page, '系统通知')).toHaveText(/6/);
  await page.getByText('写得真好（另有 5 条新的系统消息）').click();
  await expect(page).toHaveURL('/notifications?scene=system_message');

  const places: [notice: RegExp, address: RegExp][] = [
    [/评论了“阿初”/, /work-overview\?userId=/],
    [/喜欢了你的作品/, /work-overview\?userId=/],
    [/提现已打款/, /user-earnings-withdraw/],
    [/任务奖励到账/, /user-task-submit\?user_task_id=feedback/],
    [/作品审核未通过/, /character-create/],
    [/作品已发布上架/, /work-overview\?userId=/],
  ];
  for (const [notice, address] of places) {
    await button(page, notice).click();
    await expect(page).toHaveURL(address);
    await page.goBack();
    await expect(page).toHaveURL('/notifications?scene=system_message');
  }
  await button(page, '全部已读').click();
  await expect(page.getByText('已全部标记为已读')).toBeVisible();
  await page.route('**/notifications/getUnreadCount?*', () => {}); // never responds
  await page.goBack();
  await expect(button(page, '系统通知')).toHaveText(/写得真好$/); // no unread count
});

/** Opens the app and skips the first hour, in which it doesn't offer updates on its own. */
async function passFirstHour(page: Page) {
  await page.clock.install();
  await page.goto('/');
  await page.waitForFunction(() => localStorage.getItem('lumo:app:firstOpenAt'));
  await page.clock.fastForward(3_600_000);
}

test('a new web version can be postponed until the next start or loaded at once', async ({
  page,
}) => {
  await publishRelease(page, { deployVersion: '9.0.0' });
  await passFirstHour(page);
  await expect(page.getByText('发现新版本')).toBeHidden();
  await page.reload();
  await expect(page.getByText(/^已发布新版本 9\.0\.0（当前 .+）。刷新页面/)).toBeVisible();
  await button(page, '稍后再说').click();
  await expect(page.getByText('发现新版本')).toBeHidden();
  await page.reload();
  await expect(page.getByText('发现新版本')).toBeVisible();
  await page.request.delete('/control/release');
  const reload = page.waitForRequest(/[?&]_r=\d+/);
  await button(page, '立即刷新').click();
  await reload;
  await expect(button(page, '发现')).toBeVisible();
  await expect(page.getByText('发现新版本')).toBeHidden();
});

test('an unsupported version offers only an update in the store', async ({ page }) => {
  const appStoreUrl = '/official/help-center';
  await publishRelease(page, {
    platform: 'android',
    minSupportedClientVersion: '9.0.0',
    appStoreUrl,
  });
  await passFirstHour(page);
  await page.reload();
  await expect(page.getByText(/已不再受支持，请更新至 9\.0\.0 或更高版本/)).toBeVisible();
  await expect(button(page, '稍后再说')).toBeHidden();
  await page.keyboard.press('Escape');
  const store = page.waitForEvent('popup');
  await button(page, '立即更新').click();
  await expect(await store).toHaveURL(appStoreUrl);
  await expect(page.getByText('需要更新')).toBeHidden();
});

test('an update package is offered only after a complete download', async ({ page }) => {
  await page.goto('/account-setting');
  await signIn(page);
  const check = button(page, '检查更新');
  await check.click();
  await expect(page.getByText('当前已是最新版本')).toBeVisible();

  await publishRelease(page, { platform: 'android', apkTargetVersion: '9.0.0' });
  const path = '/packages/lumo-9.0.0.apk';
  for (const fault of [{ cutOff: true }, { error: '系统繁忙' }, { status: 503 }]) {
    await planFault(page, { path, ...fault });
    await check.click();
    const failure = page.getByText('检查更新失败：下载安装包失败，请稍后重试');
    await expect(failure).toBeVisible();
    await closeToast(page);
    await expect(failure).toBeHidden(); // so that the next round doesn't find the old message
  }
  const releaseDownload = await delayRequest(page, `**${path}`);
  await check.click();
  await expect(page.getByText('正在下载更新包，请稍候…')).toBeVisible();
  await releaseDownload();
  await expect(page.getByText(/^已准备好新版本 9\.0\.0/)).toBeVisible();
  const download = page.waitForEvent('download');
  await button(page, '升级').click();
  expect((await download).suggestedFilename()).toMatch(/\.apk$/);
});

test('an update and announcements appear together, but the announcements only once', async ({
  page,
}) => {
  await publishRelease(page, { deployVersion: '9.0.0' });
  await passFirstHour(page);
  await page.request.post('/control/announcements', { data: {} });
  // Delayed, so that the announcements appear after the update.
  const releaseAnnouncements = await delayRequest(page, '**/announcements/getActiveList*');
  await page.reload();
  await expect(page.getByText('发现新版本')).toBeVisible();
  await releaseAnnouncements();
  await expect(page.getByText('不夜客栈，今晚开张')).toBeVisible();
  await expect(page.locator('video')).toBeVisible();
  await page.getByText('不夜客栈，今晚开张').hover();
  await page.mouse.down();
  await page.mouse.move(5, 300, { steps: 8 });
  await page.mouse.up();
  await expect(page.getByRole('img', { name: '雾港的夜' })).toBeInViewport();
  await button(page, '我知道了').click();
  await button(page, '稍后再说').click();
  await expect(page.getByText('不夜客栈，今晚开张')).toBeHidden();

  await page.reload();
  await button(page, '稍后再说').click();
  await expect(button(page, '我知道了')).toBeHidden();
  await page.request.delete('/control/release');
  await page.goto('/announcements');
  await page.getByText(/和角色聊天，更像聊天了/).click();
  await expect(page.getByRole('img', { name: '雾港的夜' })).toBeVisible();
  await button(page, '我知道了').click();
  await expect(button(page, '我知道了')).toBeHidden();
});

test('a linked site cannot access the window of the app', async ({ page, context }) => {
  await context.route('**://other.site/**', (route) => route.fulfill({ body: 'elsewhere' }));
  const contents = ['[别处](//other.site/x)'];
  await page.request.post('/control/announcements', { data: { contents } });
  await page.goto('/discovery');
  const opening = context.waitForEvent('page');
  await page.getByRole('link', { name: '别处' }).click();
  const other = await opening;
  await expect(other).toHaveURL(/other\.site\/x$/);
  expect(await other.evaluate(() => window.opener)).toBeNull();
});

test('an article opens by its id', async ({ page }) => {
  await page.goto('/article?articleId=how-to-improve-accuracy');
  await expect(page.getByRole('heading', { name: '如何提高准确率' })).toBeVisible();
  await expect(page.getByText('一次只问一件事。')).toBeVisible();
  await expect(page.getByRole('img', { name: '窗边的绿叶' })).toBeVisible();
  await page.goto('/article?articleId=gone');
  await expect(page.getByText('Failed to load article content: 文章不存在或已下线')).toBeVisible();
});

test('a page whose script was removed by a deployment reports this once and can be reloaded', async ({
  page,
}) => {
  await page.goto('/', { waitUntil: 'networkidle' });
  await page.route('**/*.js', (route) => route.fulfill({ status: 404 }));
  await button(page, '我').click(); // opens the sign-in page for a guest
  await expect(page.getByText('页面资源已过期')).toHaveCount(1);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.unroute('**/*.js');
  const reload = page.waitForRequest(/phone-login\?_r=/); // the page removes `_r` afterwards
  await button(page, '重试').click();
  await reload;
  await expect(field(page, '手机号')).toBeVisible();
});

test('ten taps on the logo open the page that shows stored values and switches the server', async ({
  page,
}) => {
  const secondServer = await listen(0);
  await page.route('http://localhost:9001/**', async (route) => {
    const address = route.request().url().replace('http://localhost:9001', secondServer);
    await route.fulfill({ response: await route.fetch({ url: address }) });
  });
  await page.request.post(`${secondServer}/control/announcements`, {
    data: { contents: ['这里是第二台服务器'] },
  });
  await page.goto('/welcome');
  await page.getByText('遇见有趣的角色').click({ clickCount: 10 }); // a pause would start a new count
  await expect(page).toHaveURL('/dev-tools');

  await button(page, /^本地 Storage/).click();
  await button(page, '新建 key').click();
  await field(page, 'key').fill('mine');
  await field(page, 'value').fill('{"a":1}');
  await button(page, '保存').click();
  await field(page, '搜索 key').fill(' MINE ');
  await button(page, 'mine').click();
  await expect(field(page, 'value')).toHaveValue('{"a":1}');
  await button(page, '删除').click();
  await button(page, '删除').last().click();
  await expect(page.getByText('暂无数据')).toBeVisible();

  const changeServer = async (name: RegExp) => {
    await page.goto('/dev-tools');
    await button(page, /^服务环境/).click();
    await button(page, name).click();
    await button(page, '切换').click();
    await expect(page).toHaveURL('/discovery');
  };
  await changeServer(/^预发/);
  await expect(page.getByText('当前 API：预发')).toBeVisible();
  await page.reload();
  await expect(page.getByText('这里是第二台服务器')).toBeVisible();
  await button(page, '我知道了').click();
  await changeServer(/^跟随构建/);
  await expect(page.getByText('当前 API：')).toBeHidden();
  await page.goto('/announcements');
  await expect(page.getByText('暂无官方公告')).toBeVisible();
});
