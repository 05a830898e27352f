import { type Browser, expect, type Page } from '@playwright/test';
import { displayDate, getStartOfDayTimestampMs } from '@/shared/dates';
import { button, chooseFiles, field, holdUntilOpen, tapAndUncover } from './controls';
import { createWork, makeCharacterDraft, publish } from './creation';
import { finish, planFault, test } from './flow';
import { openChat } from './openChat';
import { createAccount, signIn } from './signIn';

const PICTURES = ['bai-li', 'lin-xia'].map((key) => `local-server/pictures/scenes/${key}.webp`);

const energyCard = (page: Page) => page.getByLabel('我的能量，查看记录').locator('../..');

/** Opens the tab "我" of a new account. */
async function openUserCenter(page: Page) {
  const account = await createAccount(page);
  await page.goto('/user-center');
  await signIn(page, account.phone);
  await expect(page.getByText('我的邀请码: ')).toBeVisible();
  return account;
}

/** Opens a page as another user, in a separate browser session. */
async function openAs(browser: Browser, phone: string, path: string): Promise<Page> {
  const other = await browser.newPage();
  await other.goto(path);
  await signIn(other, phone);
  return other;
}

test('check-ins shortly before and after midnight continue the streak', async ({ page }) => {
  await page.clock.install({ time: getStartOfDayTimestampMs() - 600_000 });
  const { phone } = await openUserCenter(page);
  await expect(energyCard(page)).toContainText('200');

  await planFault(page, { path: '/check-in/checkIn', loseResponse: true });
  await button(page, '立即签到').dblclick();
  await expect(page.getByText('今日已获得 30 能量')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(page, '已连续签到1天')).toBeVisible();
  await expect(energyCard(page)).toContainText('230');

  await page.request.post('/control/check-ins/back', { data: { phone } });
  await page.clock.fastForward(630_000);
  await button(page, '立即签到').click();
  await expect(page.getByText('今日已签到')).toBeVisible();
  const today = Number(displayDate().slice(-2));
  await expect(page.getByLabel(`${today}日，已签到`)).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(page, '已连续签到2天')).toBeVisible();
  await expect(energyCard(page)).toContainText('260');
});

test('figures that fail to load are not shown as zeros, and the check-ins can be reloaded', async ({
  page,
}) => {
  for (const path of ['/users/getCreationStats', '/check-in/getStatus']) {
    await planFault(page, { path, error: '服务器很忙' });
  }
  await openUserCenter(page);
  await expect(page.getByLabel('热度 —')).toBeVisible();
  await button(page, '加载失败，点此重试').click();
  await expect(page.getByText('第1天')).toBeVisible();
});

test('the cost of a chat appears in the records and in the balance', async ({ page }) => {
  await openChat(page, '20001');
  await page.getByPlaceholder('输入消息').fill('你好呀');
  const sent = page.waitForResponse('**/chat/sendMessage');
  await button(page, '发送消息').click();
  await sent;
  await finish(page);
  await page.goto('/user-center');
  await expect(energyCard(page)).toContainText('198.5');
  await page.getByLabel('我的能量，查看记录').click();
  await expect(page.getByText('-1.5', { exact: true })).toBeVisible();
  await expect(page.getByText('作品名: 林夏')).toBeVisible();
  await expect(page.getByText(/^消耗 \d+ token$/)).toBeVisible();
  await page.getByRole('tab', { name: '奖励' }).click();
  await expect(page.getByText('初始发放')).toBeVisible();
  await expect(page.getByText('-1.5', { exact: true })).toBeHidden();
});

test('after a short first page of records, more records load and the tabs keep their height', async ({
  page,
}) => {
  const { phone } = await createAccount(page);
  const logs = Array.from({ length: 40 }, (_, log_id) => ({
    log_id,
    type: 'initial',
    energy_type: 'energy_pack',
    amount: 200,
    balance_after: 200,
    created_at: 40 - log_id,
  }));
  await page.route('**/energy/getLogs*', (route) => {
    const items = route.request().url().includes('cursor=') ? logs.slice(1) : logs.slice(0, 1);
    return route.fulfill({ json: { success: true, data: { items, pageSize: 1 } } });
  });
  await page.goto('/energy-records');
  await signIn(page, phone);
  await expect(page.getByText('初始发放')).toHaveCount(40);
  await expect(page.getByRole('tab', { name: '消费' })).toBeInViewport({ ratio: 1 });
});

test('earnings are converted only once if the response is lost, and can be withdrawn', async ({
  page,
}) => {
  const { phone } = await openUserCenter(page);
  await page.request.post('/control/energy', { data: { phone, earnings: 350.25 } });
  await button(page, '换能量').click();
  await expect(page.getByText('350.25').last()).toBeVisible();
  await planFault(page, { path: '/user-earnings/convertToEnergyPack', loseResponse: true });
  await field(page, '兑换数量').fill('50.25');
  await field(page, '兑换数量').press('Enter');
  await expect(page.getByText('兑换成功')).toBeVisible();
  await expect(page.getByText('300.00').last()).toBeVisible();
  await page.goBack();
  await expect(energyCard(page)).toContainText('250.25');

  await planFault(page, { path: '/config/getPublic', status: 500 });
  const failure = page.waitForResponse('**/config/getPublic');
  await button(page, '提现').click();
  await failure;
  await field(page, '提现能量数').fill('200');
  await button(page, '发起提现').click(); // reloads the settings, which failed to load
  await expect(field(page, /^提现能量数（至少/)).toHaveValue('200');
  await button(page, '发起提现').click();
  await expect(page.getByText('请填写正确的微信号，方便我们联系您')).toBeVisible();
  await field(page, '可联系到您的微信号').fill('lumo_friend');
  await button(page, '发起提现').click();
  await expect(page.getByText('提现中，请注意工作人员好友请求，预计1~3工作日')).toBeVisible();
  await finish(page);
  await page.goto('/energy-records?pool=earnings');
  await page.getByRole('tab', { name: '提现' }).click();
  await expect(page.getByText('-200.00')).toBeVisible();
  await expect(page.getByText('余额 100.00')).toBeVisible();
});

test('a rejected task proof can be submitted again and then earns the reward', async ({ page }) => {
  await openUserCenter(page);
  await button(page, '去提交').first().click();
  const addPictures = async (files: string[]) => {
    await chooseFiles(page, '添加图片', files);
    await expect(button(page, '删除图片')).toHaveCount(files.length);
  };
  const textField = field(page, /^文字/);
  const submit = button(page, /^提交审核/);
  await addPictures(PICTURES);
  await planFault(page, { path: '/user-task/submit', error: '系统繁忙，请稍后再试' });
  await submit.click();
  await expect(page.getByText('系统繁忙，请稍后再试')).toBeVisible();
  await expect(button(page, '删除图片')).toHaveCount(2);
  await submit.click();
  await expect(page.getByText('提交成功！')).toBeVisible();
  await expect(page.getByText('待审核')).toBeVisible();
  await finish(page);
  await button(page, '刷新').click();
  await expect(page.getByText('审核意见：没有看到帖子链接，请补充后重新提交')).toBeVisible();
  await button(page, '好的').click();

  await button(page, '去提交').first().click();
  await addPictures(PICTURES);
  await textField.fill('我和白荔的故事 https://example.com/p/1');
  await tapAndUncover(page, submit, button(page, '好的'));
  await expect(page.getByText('提交成功！')).toBeVisible();
  await finish(page);
  await button(page, '刷新').click();
  await expect(page.getByText('已通过', { exact: true })).toBeVisible();
  await page.goto('/energy-records');
  await expect(page.getByText('任务奖励')).toBeVisible();
  await expect(page.getByText('+150', { exact: true })).toBeVisible();
});

test('a friend enters the invitation code, and both users receive energy', async ({
  page,
  browser,
}) => {
  const inviter = await createAccount(page);
  const inviterPage = await openAs(browser, inviter.phone, '/invite-friends');
  await expect(inviterPage.getByText('还没有邀请记录')).toBeVisible();
  const code = await inviterPage.getByText(/^\d{6,}$/).innerText();

  const { phone } = await openUserCenter(page);
  await field(page, '邀请码').fill('123');
  await button(page, '领取').click();
  await expect(page.getByText('邀请码不存在，请核对后再试')).toBeVisible();
  await field(page, '邀请码').fill(`${code.slice(0, 3)} ${code.slice(3)}`);
  await planFault(page, { path: '/promotion-invite/claim', status: 401 });
  await button(page, '领取').click();
  await button(page, '用其他号码登录').click();
  await signIn(page, phone);
  await button(page, '领取').click(); // the typed code is still there
  await expect(page.getByText('+200 能量')).toBeVisible();
  await button(page, '好的').click();
  await expect(page.getByText('你已领取过邀请奖励')).toBeVisible();
  await expect(energyCard(page)).toContainText('400');

  await inviterPage.reload();
  await expect(inviterPage.getByText('已邀请好友 1')).toBeVisible();
  await inviterPage.goto('/user-center');
  await expect(energyCard(inviterPage)).toContainText('400');
});

test('works can be published from the draft list, liked and deleted', async ({ page }) => {
  const { token } = await openUserCenter(page);
  const stats = { popularity: 123_456_789, likes: 123_456_789, public_work_count: 123_456_789 };
  await expect(page.getByLabel('热度 0')).toBeVisible();
  await createWork(page, token, makeCharacterDraft('阿初'));
  const publicWorkId = await createWork(page, token, makeCharacterDraft('阿再', '', true));

  await page.getByRole('tab', { name: '我的作品' }).click();
  await button(page, '查看 阿初').click();
  await field(page, '昵称').fill('阿终');
  const published = page.waitForResponse('**/creation/publish?*');
  await button(page, '创建角色').click();
  await published;
  await publish(page, token, publicWorkId);
  await page.goto('/user-center?tab=works');
  await button(page, '私密（1）').click();
  await expect(button(page, '查看 阿终')).toContainText('私密发布');
  await button(page, '公开（1）').click();
  await expect(button(page, '查看 阿再')).toContainText('审核中');
  await expect(button(page, '查看 阿再')).toHaveAccessibleDescription(/审核中/);
  await finish(page);

  await button(page, '查看 阿再').click();
  await button(page, '喜欢').click();
  await expect(button(page, '取消喜欢')).toBeEnabled();
  await page.goto('/user-center');
  await page.getByRole('tab', { name: '我的喜欢' }).click();
  await expect(button(page, '查看 阿再')).toBeVisible();

  await page.getByRole('tab', { name: '我的作品' }).click();
  await button(page, '私密（1）').click();
  await holdUntilOpen(button(page, '查看 阿终'), button(page, '删除该角色'));
  await button(page, '删除该角色').click();
  await button(page, '删除').click();
  await expect(button(page, '私密（0）')).toBeVisible();
  await expect(page.getByText('暂无私密作品，去创作一个吧')).toBeVisible();

  await page.route('**/users/getCreationStats', (route) =>
    route.fulfill({ json: { success: true, data: stats } }),
  );
  await page.reload();
  await expect(page.getByText('123456789')).toHaveCount(3);
});
