import { expect, type Page } from '@playwright/test';
import { CHARACTER_DRAFT_EXAMPLE } from '@/shared/creation/helper-draft';
import { extractSkitCharacterCardFromDraft } from '@/shared/creation/skit/cards';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { button, chooseFiles, closeToast, closeTour, field } from './controls';
import {
  createWork,
  drawPicture,
  generate,
  makeCharacterDraft,
  publish,
  save,
  waitUntilStored,
} from './creation';
import { delayRequest, finish, finishTasksUntil, planFault, test } from './flow';
import { openWork } from './openWork';
import { createAccount, get, openSignedIn, post, signIn } from './signIn';

async function openEditor(page: Page) {
  await button(page, '打开菜单').click();
  await page.getByRole('menuitem', { name: '创建角色' }).click();
  await expect(field(page, '昵称')).toBeVisible();
}

async function editFromProfile(page: Page, userId: string) {
  await page.goto(`/user-profile?userId=${userId}`);
  await button(page, '编辑角色').click();
  await expect(field(page, '昵称')).toBeVisible();
}

const createCharacter = (page: Page, token: string, nickname: string) =>
  createWork(page, token, makeCharacterDraft(nickname));

test('a character can be generated, played and published', async ({ page, browser }) => {
  test.slow(); // covers a work from the idea to its publication
  await page.goto('/messages');
  await signIn(page);
  await openEditor(page);
  await generate(page, '一个毒舌的旧书店老板，叫沈砚，三十二岁，男，银色短发');
  await expect(field(page, '昵称')).toHaveValue('沈砚');
  await expect(field(page, '人格档案内容-外貌特征')).toHaveValue(/银色短发/);

  const name = `沈砚${Date.now() % 100_000}`;
  await field(page, '昵称').fill(name);
  await field(page, '年龄').fill('33岁');
  await field(page, '镜头1正文').fill('旧书店的灯忽然灭了一盏。');
  await drawPicture(page, '创造角色形象');
  await expect(button(page, '更换角色形象')).toBeVisible();
  await button(page, '选择音色').click();
  await button(page, '添加沈夜').click();
  await button(page, '使用音色').click();
  await expect(button(page, '清空音色')).toBeVisible();
  await button(page, '选择').click();
  await page.getByRole('checkbox', { name: '选择表情' }).first().click();
  await button(page, '完成').click();
  await expect(page.getByRole('heading', { name: '表情包（1）' })).toBeVisible();

  const createResponse = page.waitForResponse('**/creation/createBlueprint');
  await button(page, '创建角色').click();
  const { creatingUserId } = (await (await createResponse).json()).data;
  await button(page, '进入剧情').click();
  await expect(page).toHaveURL(/\/skit\?/);
  await closeTour(page);
  await expect(page.getByText('旧书店的灯忽然灭了一盏。').last()).toBeVisible();
  // The AI wrote the opening before the character was renamed, but the character's lines appear
  // under the new name.
  await expect(page.getByText(name, { exact: true }).last()).toBeVisible();
  await expect(page.getByText('沈砚', { exact: true })).toHaveCount(0);

  await editFromProfile(page, creatingUserId);
  await expect(field(page, '昵称')).toHaveValue(name);
  await field(page, '简介').fill('只在夜里开门。');
  await save(page);
  await editFromProfile(page, creatingUserId);
  await expect(field(page, '简介')).toHaveValue('只在夜里开门。');
  await button(page, '治愈').click();
  await page.getByRole('switch', { name: '是否公开发布' }).click();
  await button(page, '编辑并发布').click();
  await expect(page.getByText(/^已提交上架审核/)).toBeVisible();
  await expect(page).toHaveURL(/\/work-overview\?/);
  await expect(page.getByText('只在夜里开门。').last()).toBeVisible();
  await expect(page.getByText(/正在公开审核中/)).toBeVisible();
  await button(page, '进入剧本').click();
  await expect(page).toHaveURL(/\/skit\?/);
  await closeTour(page);
  await finish(page);
  await page.goBack();
  await expect(page.getByText('只在夜里开门。').last()).toBeVisible();
  await expect(page.getByText(/正在公开审核中/)).toBeHidden();

  const other = await browser.newPage();
  await openWork(other, name);
  await expect(other.getByText('只在夜里开门。').last()).toBeVisible();
});

test('each work keeps its latest text, even if a save fails or its response is lost', async ({
  page,
}) => {
  const owner = await createAccount(page);
  const firstId = await createCharacter(page, owner.token, '阿初');
  const secondId = await createCharacter(page, owner.token, '阿次');
  await page.goto('/messages');
  await signIn(page, owner.phone);
  await editFromProfile(page, firstId);

  await field(page, '简介').fill('改过的简介');
  await planFault(page, { path: '/creation/saveDraft', error: '存储空间已满' });
  await button(page, '存草稿箱').click();
  await expect(page.getByText('保存失败：存储空间已满')).toBeVisible();
  await planFault(page, { path: '/creation/saveDraft', loseResponse: true });
  await save(page);
  await expect(field(page, '简介')).toHaveValue('改过的简介');

  // If the AI finishes a text while a save is running, the editor keeps the text for the next save.
  const personality = field(page, '人格档案内容-性格描述');
  const originalText = await personality.inputValue();
  const textRequest = page.waitForRequest('**/creation-media/generateText');
  await button(page, 'AI 扩写').first().click();
  await textRequest;
  const releaseSaveDuringWriting = await delayRequest(page, '**/creation/saveDraft*');
  await button(page, '存草稿箱').click();
  await finish(page);
  await expect(personality).not.toHaveValue(originalText);
  const expanded = await personality.inputValue();
  await releaseSaveDuringWriting();
  await expect(page.getByText('草稿已保存，若要外部可见需先发布')).toBeVisible();
  await save(page);

  // Leaves the editor while a save is still running.
  await field(page, '昵称').fill('阿初二号');
  const releaseSaveAfterLeaving = await delayRequest(page, '**/creation/saveDraft*');
  await button(page, '存草稿箱').click();
  await button(page, '返回').click();
  await expect(page).not.toHaveURL(/character-create/);
  await releaseSaveAfterLeaving();
  await editFromProfile(page, secondId);
  await expect(field(page, '昵称')).toHaveValue('阿次');
  await editFromProfile(page, firstId);
  await expect(field(page, '昵称')).toHaveValue('阿初二号');
  await expect(personality).toHaveValue(expanded);
});

test('an editor that the user has left neither restores old texts nor overwrites new ones', async ({
  page,
}) => {
  const owner = await createAccount(page);
  const id = await createCharacter(page, owner.token, '阿初');
  await page.goto('/messages');
  await signIn(page, owner.phone);
  await editFromProfile(page, id);
  await page.getByRole('switch', { name: '是否公开发布' }).click();
  await button(page, '创建角色').click();
  await expect(page).toHaveURL(/\/work-overview\?/);
  await finish(page);

  await button(page, '编辑').click();
  await field(page, '昵称').fill('阿初二号');
  await save(page);
  await closeToast(page);
  await button(page, '返回').click();
  await expect(page).toHaveURL(/\/work-overview\?/);
  await button(page, '返回').click();
  await expect(field(page, '昵称')).toHaveValue('阿初二号');
  await field(page, '年龄').fill('40岁');
  await save(page);
  const { draft } = await get(page, owner.token, `/creation/getDraft?targetUserId=${id}`);
  expect(draft).toMatchObject({ userFields: { nickname: '阿初二号' }, profile: { 年龄: '40岁' } });

  await field(page, '年龄').fill('41岁');
  const release = await delayRequest(page, '**/creation-media/generateText', {
    success: true,
    data: { text: '替你写的' },
  });
  await button(page, 'AI 扩写').first().click();
  await closeToast(page);
  await button(page, '返回').click();
  await button(page, '编辑角色').click();
  await expect(field(page, '年龄')).toHaveValue('41岁');
  const personality = field(page, '人格档案内容-性格描述');
  await personality.fill('自己写的');
  await release();
  await save(page);
  await expect(personality).toHaveValue('自己写的');
});

test('a double tap creates one work, and unsaved text is restored', async ({ page }) => {
  const created: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/creation/createBlueprint')) created.push(request.url());
  });
  await page.goto('/messages');
  await signIn(page);
  await openEditor(page);
  await field(page, '昵称').fill('小满');
  await button(page, '返回').click();
  await openEditor(page);
  await expect(field(page, '昵称')).toHaveValue('小满');
  await button(page, '存草稿箱').dblclick();
  await expect(page.getByText('草稿已保存，若要外部可见需先发布')).toBeVisible();
  await save(page);
  expect(created).toHaveLength(1);

  await button(page, '更多操作').click();
  await button(page, '新建角色').click();
  await expect(field(page, '昵称')).toHaveValue('');
});

test('AI-generated text goes to its own work, even if another one is open', async ({ page }) => {
  await page.goto('/messages');
  await signIn(page);
  await openEditor(page);
  await button(page, '一键生成').click();
  await field(page, '创作想法').fill('一个毒舌的旧书店老板，叫沈砚');
  const release = await delayRequest(page, '**/creation/generateFromIdea');
  await button(page, '开始生成').click();
  await button(page, '返回').click();
  await button(page, '更多操作').click();
  await button(page, '新建角色').click();
  await field(page, '昵称').fill('阿次');
  await save(page);
  await button(page, '返回').click();

  await openEditor(page);
  await button(page, '一键生成').click();
  await expect(page.getByText(/^AI 正在写设定/)).toBeVisible();
  await button(page, '返回').click();
  await button(page, '更多操作').click();
  await button(page, '新建角色').click();
  await finishTasksUntil(page, release());
  await expect(field(page, '昵称')).toHaveValue('');
  await button(page, '返回').click();
  await openEditor(page);
  await expect(field(page, '昵称')).toHaveValue('沈砚');
});

test('unsaved text is restored after the app restarts, but only for the user who wrote it', async ({
  page,
}) => {
  await page.goto('/character-create');
  const phone = await signIn(page);
  await field(page, '昵称').fill('灯塔守夜人');
  await field(page, '简介').fill('每晚点灯');
  await waitUntilStored(page);
  await page.goto('/skit-create-step2');
  await field(page, '章节1内容').fill('灯灭了。');
  await waitUntilStored(page);

  await page.goto('/character-create');
  await expect(field(page, '昵称')).toHaveValue('灯塔守夜人');
  await page.goto('/skit-create-step2');
  await expect(field(page, '章节1内容')).toHaveValue('灯灭了。');

  const signOut = async () => {
    await page.goto('/account-setting');
    await button(page, '退出登录').click();
    await expect(button(page, '退出登录')).toBeHidden();
    await page.goto('/character-create');
    await button(page, '用其他号码登录').click();
  };
  await signOut();
  await signIn(page);
  await expect(field(page, '昵称')).toHaveValue('');
  await signOut();
  await signIn(page, phone);
  await expect(field(page, '昵称')).toHaveValue('灯塔守夜人');
});

test("a character's setting can be imported from a GB18030 text file", async ({ page }) => {
  await page.goto('/character-create');
  await signIn(page);
  await button(page, '一键导入').click();
  // "姓名：顾昭" and "性格：护短" in GB18030.
  const buffer = Buffer.from('d0d5c3fba3bab9cbd5d10ad0d4b8f1a3babba4b6cc', 'hex');
  await chooseFiles(page, '本地上传', { name: '设定.txt', mimeType: 'text/plain', buffer });
  await expect(field(page, '第三方设定')).toHaveValue('姓名：顾昭\n性格：护短');
  const request = page.waitForRequest('**/creation/generateFromIdea');
  await button(page, '开始导入').click();
  await request;
  await finish(page);
  await expect(field(page, '昵称')).toHaveValue('顾昭');
  await expect(field(page, '人格档案内容-性格描述')).toHaveValue('护短');
});

test('a sticker can be uploaded, tagged and added to a character', async ({ page }) => {
  await page.goto('/character-create');
  await signIn(page);
  await button(page, '上传').click();
  await chooseFiles(page, '选择图片', 'assets/images/icon.png');
  const request = page.waitForRequest('**/creation/understandSticker');
  await button(page, '完成(1)').click();
  await request;
  await finish(page);
  await expect(field(page, '画面描述')).not.toHaveValue('');
  await field(page, '搜索或输入新情绪标签').fill('喵喵');
  await button(page, '新增').click();
  await expect(field(page, '搜索或输入新情绪标签')).toHaveValue('');
  await button(page, '确认入库').click();
  await expect(page.getByRole('heading', { name: '表情包（1）' })).toBeVisible();
  await expect(page.getByText('喵喵')).toHaveCount(1); // once the upload page has closed
});

test('an earlier or a rejected version can be loaded into the editor', async ({ page }) => {
  const owner = await createAccount(page);
  const id = await createCharacter(page, owner.token, '阿初');
  await publish(page, owner.token, id, makeCharacterDraft('阿初', '第一版'));
  await publish(page, owner.token, id, makeCharacterDraft('阿初', '第二版'));
  await page.goto('/messages');
  await signIn(page, owner.phone);
  await editFromProfile(page, id);
  await expect(field(page, '简介')).toHaveValue('第二版');
  await field(page, '简介').fill('随手写的');
  await button(page, '已发布历史版本').click();
  await page.getByRole('menuitem', { name: /^v1，/ }).click();
  await planFault(page, { path: '/creation/getDraft', status: 500 });
  await button(page, '继续').click();
  // Saving is disabled until the chosen version loads, because it would save the old text.
  await expect(page.getByText('草稿加载失败，重新加载后才能继续编辑')).toBeVisible();
  await expect(button(page, '存草稿箱')).toBeDisabled();
  await button(page, '重新加载').click();
  await expect(page.getByText('已用该版本覆盖草稿')).toBeVisible();
  await expect(field(page, '简介')).toHaveValue('第一版');

  await publish(page, owner.token, id, makeCharacterDraft('阿初', '加微信聊', true));
  await finish(page);
  await editFromProfile(page, id);
  await button(page, '修改被拒版本').click();
  await expect(page.getByText('已加载被拒版本，您可继续修改啦～')).toBeVisible();
  await expect(field(page, '简介')).toHaveValue('加微信聊');
});

test('a copy can be changed and reset without changing the work', async ({ page }) => {
  await page.goto('/user-profile?userId=20023');
  await button(page, '添加到通讯录').click();
  const friendResponse = page.waitForResponse('**/chat/addFriend');
  await signIn(page);
  const { toUserId } = (await (await friendResponse).json()).data;
  await expect(page).toHaveURL(/minichat\/chat\?sessionId=/);
  await page.goto(`/user-profile?userId=${toUserId}`);
  await button(page, '修改设定').click();
  await expect(field(page, '昵称')).toHaveValue('方阿婆');
  await field(page, '昵称').fill('外婆');
  await button(page, '保存设定').click();
  await button(page, '先留在这里').click();
  await expect(page.getByRole('heading', { name: '外婆' })).toBeVisible();
  await button(page, '重置').click();
  await button(page, '确定重置').click();
  await expect(page.getByText('已重置为最新版本设定，保存后生效')).toBeVisible();
  await expect(field(page, '昵称')).toHaveValue('方阿婆');
});

test('deleting a character first lists the stories that use it', async ({ page }) => {
  const owner = await createAccount(page);
  const id = await createCharacter(page, owner.token, '阿初');
  const story = SkitDraftHelper.createEmptyDraft();
  story.userFields.nickname = '雨夜列车';
  const card = extractSkitCharacterCardFromDraft(CHARACTER_DRAFT_EXAMPLE);
  story.profile.characters = [{ id: 'a', type: 'npc', card, agent_user_id: id }];
  await createWork(page, owner.token, story);

  await page.goto('/messages');
  await signIn(page, owner.phone);
  await editFromProfile(page, id);
  await button(page, '更多操作').click();
  await button(page, '删除该角色').click();
  await expect(page.getByText(/以下剧本引用了该角色：雨夜列车。/)).toBeVisible();
  await button(page, '删除').click();
  await expect(page.getByText('已删除该角色')).toBeVisible();
  await expect(page).toHaveURL(/\/discovery$/);
});

test('deleting a character closes all its open pages', async ({ page }) => {
  const owner = await createAccount(page);
  await createWork(page, owner.token, makeCharacterDraft('阿初', '', true));
  await openSignedIn(page, owner.phone, '/user-center?tab=works');
  await button(page, '查看 阿初').click();
  await expect(field(page, '昵称')).toHaveValue('阿初');
  await button(page, '创建角色').click();
  await expect(page).toHaveURL(/\/work-overview\?/);
  await button(page, '编辑').click();
  await button(page, '更多操作').click();
  await button(page, '删除该角色').click();
  await button(page, '删除').click();
  await expect(page).toHaveURL(/\/user-center/);
  await expect(button(page, '查看 阿初')).toBeHidden();
});

test('a friend remains when its character is deleted, but cannot be edited', async ({ page }) => {
  const owner = await createAccount(page);
  const userId = await createCharacter(page, owner.token, '阿初');
  const { toUserId } = await post(page, owner.token, '/chat/addFriend', { userId });
  await page.goto('/messages');
  await signIn(page, owner.phone);
  await editFromProfile(page, toUserId);
  await button(page, '更多操作').click();
  await button(page, '删除该角色').click();
  await button(page, '删除').click();
  await expect(button(page, '发消息')).toBeVisible();
  await expect(button(page, '编辑角色')).toBeHidden();
});
