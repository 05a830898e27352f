import { expect, type Page } from '@playwright/test';
import type { CreationDraft } from '@/shared/creation/types';
import { button, closeToast, field } from './controls';
import { createWork, makeCharacterDraft, save, waitUntilStored } from './creation';
import { finish, planFault, test } from './flow';
import { createAccount, get, openSignedIn, post } from './signIn';

const restoredNotice = (page: Page) => page.getByText('已恢复上次未保存的内容');
const conflictNotice = (page: Page) => page.getByText('作品在别处更新过');

/** Creates a character for a new user and opens its editor. */
async function openCharacter(page: Page, nickname = '阿初') {
  const me = await createAccount(page);
  const id = await createWork(page, me.token, makeCharacterDraft(nickname, '存下的'));
  await openSignedIn(page, me.phone, `/user-profile?userId=${id}`);
  await reopen(page);
  await expect(field(page, '简介')).toHaveValue('存下的');
  await expect(restoredNotice(page)).toBeHidden();
  const readDraft = async () =>
    (await get(page, me.token, `/creation/getDraft?targetUserId=${id}`)).draft;
  /** Saves a draft as another device of the same author would. */
  const saveElsewhere = (draft: CreationDraft) =>
    post(page, me.token, `/creation/saveDraft?targetUserId=${id}`, { draft });
  return { ...me, id, readDraft, saveElsewhere };
}

async function leave(page: Page) {
  await closeToast(page);
  await button(page, '返回').click();
  await expect(button(page, '编辑角色')).toBeVisible();
}

async function reopen(page: Page) {
  await button(page, '编辑角色').click();
  await expect(field(page, '昵称')).toBeVisible();
}

test('saving changes as a new character leaves the original unchanged', async ({ page }) => {
  const { readDraft, token } = await openCharacter(page);
  await field(page, '简介').fill('给新角色的');
  await button(page, '另存为新角色').click();
  await expect(field(page, '简介')).toHaveValue('给新角色的');
  await save(page);
  await leave(page);
  await reopen(page);
  await expect(field(page, '简介')).toHaveValue('存下的');
  await expect(restoredNotice(page)).toBeHidden();
  await button(page, /^(创建角色|编辑并发布)$/).click();
  await expect(page.getByText(/^已发布/).first()).toBeVisible();
  expect((await readDraft()).userFields.introduction).toBe('存下的');
  const { items } = await get(page, token, '/chat/getBlueprintAgentList?scope=my_creations');
  expect(items).toHaveLength(2);
});

test('an author can choose between unsaved text and a version that was saved elsewhere', async ({
  page,
}) => {
  const { readDraft, saveElsewhere } = await openCharacter(page);
  await field(page, '简介').fill('在这里写的');
  await leave(page);
  await saveElsewhere(makeCharacterDraft('阿初', '在别处写的'));
  await reopen(page);
  await expect(conflictNotice(page)).toBeVisible();
  await button(page, '用这里的').click();
  await expect(field(page, '简介')).toHaveValue('在这里写的');
  await button(page, '放弃未保存的内容').click();
  await expect(field(page, '简介')).toHaveValue('在别处写的');
  await button(page, '恢复放弃的内容').click();
  await expect(field(page, '简介')).toHaveValue('在这里写的');

  await saveElsewhere(makeCharacterDraft('阿初', '又在别处写的'));
  await button(page, '存草稿箱').click();
  await expect(conflictNotice(page)).toBeVisible();
  expect((await readDraft()).userFields.introduction).toBe('又在别处写的');
  await button(page, '用这里的').click();
  await expect(page.getByText('草稿已保存，若要外部可见需先发布')).toBeVisible();
  expect((await readDraft()).userFields.introduction).toBe('在这里写的');
});

test('a save that takes effect late does not undo a newer one', async ({ page }) => {
  const { readDraft } = await openCharacter(page);
  await planFault(page, { path: '/creation/saveDraft', lateMs: 9000 });
  await field(page, '简介').fill('先写的');
  await button(page, '存草稿箱').click();
  await leave(page);
  await reopen(page);
  await field(page, '简介').fill('后写的');
  await button(page, '存草稿箱').click();
  await expect.poll(async () => (await readDraft()).userFields.introduction).toBe('后写的');
  await leave(page);
  await reopen(page);
  await expect(field(page, '简介')).toHaveValue('后写的');
  await expect(restoredNotice(page)).toBeHidden();
  await expect(conflictNotice(page)).toBeHidden();
});

test('unsaved text can be discarded, and restored until something else is saved', async ({
  page,
}) => {
  await openCharacter(page);
  const personality = field(page, '人格档案内容-性格描述');
  const originalText = await personality.inputValue();
  const textRequest = page.waitForRequest('**/creation-media/generateText');
  await button(page, 'AI 扩写').first().click();
  await textRequest;
  await finish(page);
  await expect(personality).not.toHaveValue(originalText);
  const unwanted = await personality.inputValue();
  await leave(page);
  await reopen(page);
  await expect(restoredNotice(page)).toBeVisible();
  await button(page, '放弃未保存的内容').click();
  await expect(personality).toHaveValue(originalText);
  await field(page, '简介').fill('接着写的');
  await button(page, '恢复放弃的内容').click();
  await expect(personality).toHaveValue(unwanted);
  await button(page, '放弃未保存的内容').click();
  await button(page, '恢复放弃的内容').click();
  await expect(field(page, '简介')).toHaveValue('接着写的');
  await field(page, '简介').fill('写完的');
  await save(page);
  await expect(button(page, '恢复放弃的内容')).toBeHidden();
  await leave(page);
  await reopen(page);
  await expect(personality).toHaveValue(originalText);
  await expect(restoredNotice(page)).toBeHidden();
});

test('an unsaved new character is reopened, and a second one can be started', async ({ page }) => {
  const { phone } = await createAccount(page);
  await openSignedIn(page, phone, '/messages');
  const create = async () => {
    await button(page, '打开菜单').click();
    await page.getByRole('menuitem', { name: '创建角色' }).click();
    await expect(field(page, '昵称')).toBeVisible();
  };
  await create();
  await field(page, '昵称').fill('小满');
  await button(page, '返回').click();
  await create();
  await expect(field(page, '昵称')).toHaveValue('小满');
  await button(page, '更多操作').click();
  await button(page, '新建角色').click();
  await button(page, '继续新建').click();
  await expect(field(page, '昵称')).toHaveValue('');
  await field(page, '昵称').fill('阿禾');
  await save(page);
  await button(page, '返回').click();
  await create();
  await expect(field(page, '昵称')).toHaveValue('小满');
});

test('the discarded text of a new character can be restored until its editor is closed', async ({
  page,
}) => {
  const { phone } = await createAccount(page);
  await openSignedIn(page, phone, '/character-create');
  await field(page, '昵称').fill('小满');
  await waitUntilStored(page);
  await page.reload();
  await button(page, '放弃未保存的内容').click();
  await expect(field(page, '昵称')).toHaveValue('');
  await button(page, '一键生成').click();
  await expect(page).toHaveURL(/creation-auto-generate/);
  await page.goBack();
  await expect(button(page, '恢复放弃的内容')).toBeVisible();
  await button(page, '返回').click();
  await button(page, '消息').click();
  await button(page, '打开菜单').click();
  await page.getByRole('menuitem', { name: '创建角色' }).click();
  await expect(field(page, '昵称')).toHaveValue('');
  await expect(button(page, '恢复放弃的内容')).toBeHidden();
});

test('a new character made from a copy knows nothing about the user, and the copy stays as it was', async ({
  page,
}) => {
  const { phone, token } = await createAccount(page);
  const { toUserId } = await post(page, token, '/chat/addFriend', { userId: '20023' });
  const copy = `forkUserId=${toUserId}`;
  const { settings } = await get(page, token, `/forkCustom/getSettings?${copy}`);
  settings.relationship.userImpression = '怕黑，睡不好'; // servers write this during chats
  settings.userFields.chat_backgrounds = ['uploads/our-home.webp']; // users choose it in the chat
  await post(page, token, `/forkCustom/saveSettings?${copy}`, { settings });
  await openSignedIn(page, phone, `/user-profile?userId=${toUserId}`);
  await button(page, '修改设定').click();
  await field(page, '昵称').fill('外婆');
  await button(page, '另存为新角色').dblclick({ delay: 50 }); // the second tap hits the new page
  await expect(page.getByRole('heading', { name: '创建角色' })).toBeVisible();
  await expect(field(page, '昵称')).toHaveValue('外婆');
  const request = page.waitForRequest('**/creation/createBlueprint');
  await save(page);
  expect((await request).postData()).not.toMatch(/怕黑|our-home/);
  await button(page, '返回').click();
  await button(page, '修改设定').click();
  await expect(field(page, '昵称')).toHaveValue('方阿婆');
  await expect(restoredNotice(page)).toBeHidden();
});

test('a reload in the editor reopens the same work with the typed text', async ({ page }) => {
  await openCharacter(page);
  await field(page, '昵称').fill('阿初二号');
  await waitUntilStored(page);
  await page.reload();
  await expect(field(page, '昵称')).toHaveValue('阿初二号');
  await expect(field(page, '简介')).toHaveValue('存下的');
  await expect(restoredNotice(page)).toBeVisible();
  await save(page);
  await expect(restoredNotice(page)).toBeHidden();
});

test('if the response to a first save is lost, a restarted app continues with the saved work', async ({
  page,
}) => {
  const { phone, token } = await createAccount(page);
  await openSignedIn(page, phone, '/character-create');
  await field(page, '昵称').fill('小满');
  const listWorks = async () =>
    (await get(page, token, '/chat/getBlueprintAgentList?scope=my_creations')).items;
  await page.route('**/creation/createBlueprint', async (route) => void (await route.fetch()));
  await button(page, '存草稿箱').click();
  await expect.poll(listWorks).toHaveLength(1);
  await waitUntilStored(page);
  await page.reload();
  await field(page, '昵称').fill('小满二号');
  await save(page);
  expect(await listWorks()).toMatchObject([{ nickname: '小满二号' }]);
});
