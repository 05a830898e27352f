import { expect, type Locator, type Page } from '@playwright/test';
import { button, closeToast, closeTour } from './controls';
import { createPublicWork, makeCharacterDraft, publish } from './creation';
import { finish, planFault, test } from './flow';
import { openChat } from './openChat';
import { createAccount, signIn } from './signIn';

const CHAT = /minichat\/chat\?/;

const refuseOnce = (page: Page, path: string) => planFault(page, { path, error: '稍后再试' });

test('a friend found in the chat app appears in the contacts, and unsent text is kept', async ({
  page,
}) => {
  await page.goto('/mini-phone/apps/minichat');
  await signIn(page);
  await button(page, '通讯录').click();
  await expect(page.getByText('还没有好友，去发现好友看看吧')).toBeVisible();
  await button(page, '发现好友').click();
  await button(page, '查看 顾长风').click();
  await button(page, '进入剧本').click();
  await expect(page).toHaveURL(/\/skit\?sessionId=/);
  await closeTour(page);
  await page.goBack();
  await button(page, '返回').click();
  await expect(button(page, '微聊')).toBeHidden();
  await button(page, '返回').click();

  await button(page, '顾长风').click();
  await button(page, '发消息').click();
  const input = page.getByPlaceholder('输入消息');
  await input.fill('二两银子我带来了');
  await button(page, '打开聊天详情').click();
  await expect(page.getByRole('heading', { name: '聊天详情' })).toBeVisible();
  await button(page, '返回').click();
  await expect(input).toHaveValue('二两银子我带来了');
  await expect(page).toHaveURL(CHAT);

  await page.goto('/mini-phone/apps/minichat?tab=contacts');
  await refuseOnce(page, '/chat/getContactList');
  await button(page, '朋友圈').click();
  await button(page, '通讯录').click();
  await expect(page.getByText('稍后再试')).toBeVisible();
  await expect(button(page, '顾长风')).toBeVisible();
});

test('a new chat background appears at once and is kept until it is reset', async ({ page }) => {
  await openChat(page, '20016');
  const background = page.locator('img[src*="/uploads/"]');
  const change = async (choice: string) => {
    await button(page, '打开聊天详情').click();
    await button(page, '聊天背景').click();
    await button(page, choice).click();
  };
  const crop = async () => {
    await expect(page.locator('img[src^="blob:"]')).toBeVisible();
    await button(page, '确认裁剪').click();
  };

  const dialog = page.waitForEvent('filechooser');
  await change('从相册选取');
  await (await dialog).setFiles('local-server/pictures/scenes/luo.webp');
  await refuseOnce(page, '/diyAppearance/update');
  await crop();
  await expect(page.getByText('稍后再试')).toBeVisible();
  await closeToast(page);
  await button(page, '返回').click();
  await expect(background).toHaveCount(0);

  await change('从资源库选取');
  await button(page, /^选择素材/).click();
  await expect(button(page, '使用此资源')).toBeVisible();
  await page.goBack();
  await expect(button(page, '使用此资源')).toBeHidden();
  await button(page, /^选择素材/).click();
  await button(page, '使用此资源').click();
  await planFault(page, { path: '/diyAppearance/update', loseResponse: true });
  await crop();
  await expect(page.getByText('已更新')).toBeVisible();
  await closeToast(page);
  await button(page, '返回').click();
  await expect(background).toBeVisible();
  await expect(page).toHaveURL(CHAT);
  await page.reload();
  await expect(background).toBeVisible();

  await change('重置');
  await expect(page.getByText('已重置')).toBeVisible();
  await closeToast(page);
  await button(page, '返回').click();
  await expect(background).toHaveCount(0);
});

test('a copy can be upgraded and its chat cleared and deleted, even after a refusal', async ({
  page,
}) => {
  const author = await createAccount(page);
  const id = await createPublicWork(page, author.token, makeCharacterDraft('阿初', '', true));
  await openChat(page, id);
  await publish(page, author.token, id, makeCharacterDraft('阿初', '换了一艘更旧的船。', true));
  await finish(page);
  const actTwice = async (
    path: string,
    row: string | RegExp,
    confirm: string,
    messages: string[],
  ) => {
    await refuseOnce(page, path);
    for (const text of messages) {
      await button(page, row).click();
      await button(page, confirm).click();
      await expect(page.getByText(text)).toBeVisible();
      await closeToast(page);
    }
  };

  await button(page, '打开聊天详情').click();
  const offer = /^升级角色/;
  await actTwice('/chat/upgradeForkedAgent', offer, '确定升级', ['稍后再试', '已升级']);
  await expect(button(page, offer)).toBeHidden();
  const clearing = ['清空失败：稍后再试', '已清空'];
  await actTwice('/chat/clearSession', '清空聊天记录', '清空', clearing);
  await button(page, '返回').click();
  await expect(page.getByText('暂无消息')).toBeVisible();

  await button(page, '打开聊天详情').click();
  await actTwice('/chat/deleteSession', '删除会话', '删除', ['删除失败：稍后再试', '已删除']);
  await expect(page).toHaveURL(/\/discovery$/);
  await page.goto('/mini-phone/apps/minichat');
  await expect(page.getByText(/通讯录添加好友/)).toBeVisible();
  await expect(button(page, /^Chat with/)).toHaveCount(0);
});

test('"back" closes the layers over a page one by one, and only then leaves the page', async ({
  page,
}) => {
  await openChat(page, '20016');
  const expectBackToClose = async (layer: Locator, goBack: () => unknown = () => page.goBack()) => {
    await expect(layer).toBeVisible();
    const address = page.url();
    await goBack();
    await expect(layer).toBeHidden();
    await expect(page).toHaveURL(address);
  };
  const menus = button(page, '关闭快捷操作菜单');
  await button(page, '展开灵感推荐').click();
  await expectBackToClose(menus);
  await button(page, '打开工具栏').click();
  await button(page, '打开聊天详情').click();
  await expect(page).not.toHaveURL(CHAT);
  await page.goBack(); // closes the chat details, not the toolbar of the chat below
  await expect(page).toHaveURL(CHAT);
  await expectBackToClose(menus);

  await button(page, '打开聊天详情').click();
  await button(page, '清空聊天记录').click();
  await expectBackToClose(button(page, '清空'));
  await button(page, '清空聊天记录').click();
  await expectBackToClose(button(page, '清空'), () =>
    page.evaluate(() => {
      history.back();
      history.back(); // while the first step back is still pending
    }),
  );
  await button(page, '模型配置').click();
  await button(page, '对话模型模型').click();
  await expectBackToClose(page.getByRole('radio', { name: '长夜' }));
  await expectBackToClose(button(page, '保存配置'));

  await button(page, /的头像$/).click();
  const remove = page.getByRole('menuitem', { name: '删除朋友' });
  await button(page, '更多操作').click();
  await expectBackToClose(remove);
  await button(page, '更多操作').click();
  await remove.click();
  await expectBackToClose(page.getByRole('dialog', { name: '确定要删除朋友吗？' }));
  await page.goBack();
  await expect(button(page, '清空聊天记录')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(CHAT);
});

test('chosen models, styles and video parameters are kept after a reload and can be reset', async ({
  page,
}) => {
  await openChat(page, '20017');
  await button(page, '打开聊天详情').click();
  const row = (name: string) => button(page, name);
  const pick = async (name: string, choice: string) => {
    await row(name).click();
    await page.getByRole('radio', { name: choice }).click();
  };
  await button(page, '模型配置').click();
  await row('对话模型模型').dblclick(); // the second tap chooses nothing
  await expect(page.getByRole('radio', { name: '长夜' })).toHaveText(/价格x2.5/);
  await page.getByRole('radio', { name: '长夜' }).dblclick(); // the second tap closes nothing else
  await expect(row('对话模型模型')).toHaveText(/长夜/);
  await row('画风').click();
  await button(page, '复古像素').click();
  await pick('生视频模型', '长镜头');
  await pick('视频时长', '20 秒');
  await expect(row('视频分辨率')).toHaveText(/720P/); // the model's lowest resolution

  await refuseOnce(page, '/users/updateUserHabit');
  await button(page, '保存配置').click();
  await expect(page.getByText('稍后再试')).toBeVisible();
  await expect(row('对话模型模型')).toHaveText(/长夜/);
  await button(page, '保存配置').click();
  await expect(button(page, '保存配置')).toBeHidden();

  await page.reload();
  await button(page, '模型配置').click();
  await expect(row('对话模型模型')).toHaveText(/长夜/);
  await expect(row('画风')).toHaveText(/复古像素/);
  await expect(row('生视频模型')).toHaveText(/长镜头/);
  await expect(row('视频时长')).toHaveText(/20 秒/);
  await button(page, '重置').click();
  await button(page, '重置').last().click();
  for (const name of ['对话模型模型', '画风', '生视频模型', '视频时长']) {
    await expect(row(name)).toHaveText(/系统默认/);
  }
});
