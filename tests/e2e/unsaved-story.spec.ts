import { expect, type Page } from '@playwright/test';
import { extractSkitCharacterCardFromDraft } from '@/shared/creation/skit/cards';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { button, field } from './controls';
import { createWork, makeCharacterDraft, save, waitUntilStored } from './creation';
import { test } from './flow';
import { createAccount, get, openSignedIn, post } from './signIn';

/** Creates a story for a new user and opens the last step of its editor. */
async function openStory(page: Page) {
  const me = await createAccount(page);
  const story = SkitDraftHelper.setNickname(SkitDraftHelper.createEmptyDraft(), '月亮邮局');
  const id = await createWork(page, me.token, story);
  await openSignedIn(page, me.phone, `/skit-create-step3?workId=${id}`);
  await expect(field(page, '剧本名称')).toHaveValue('月亮邮局');
  return { ...me, id };
}

async function openMember(page: Page) {
  await button(page, '编辑或替换阿初').click();
  await button(page, '编辑角色').click();
  await expect(field(page, '年龄')).toBeVisible();
}

/** Creates a story with one cast member for a new user and opens it. Returns the user's token. */
async function openCast(page: Page) {
  const { phone, token } = await createAccount(page);
  const card = extractSkitCharacterCardFromDraft(makeCharacterDraft('阿初'));
  const { draft } = SkitDraftHelper.addTempCharacter(SkitDraftHelper.createEmptyDraft(), { card });
  const id = await createWork(page, token, draft);
  await openSignedIn(page, phone, `/skit-create-step2?workId=${id}`);
  return token;
}

async function openCopy(page: Page) {
  const { phone, token } = await createAccount(page);
  const { toUserId } = await post(page, token, '/chat/addFriend', { userId: '20023' });
  await openSignedIn(page, phone, `/character-create?forkUserId=${toUserId}`);
}

async function startAnother(page: Page) {
  await button(page, '更多操作').click();
  await button(page, '新建剧本').click();
  await button(page, '继续新建').click();
  await expect(field(page, '剧本设定')).toHaveValue('');
}

test('a reload in either step of the story editor restores the typed text', async ({ page }) => {
  await openStory(page);
  await field(page, '剧本名称').fill('太阳邮局');
  await waitUntilStored(page);
  await page.reload();
  await expect(field(page, '剧本名称')).toHaveValue('太阳邮局');
  await button(page, '返回').click();
  await field(page, '剧本设定').fill('信在天亮前送到。');
  await waitUntilStored(page);
  await page.reload();
  await expect(field(page, '剧本设定')).toHaveValue('信在天亮前送到。');

  await startAnother(page);
  await field(page, '剧本设定').fill('新的');
  await startAnother(page);
  await waitUntilStored(page);
  await page.reload();
  await expect(field(page, '剧本设定')).toHaveValue('新的');
});

test('a story that was deleted elsewhere while being edited is saved as a new one', async ({
  page,
}) => {
  const { id, token } = await openStory(page);
  await field(page, '剧本名称').fill('太阳邮局');
  await post(page, token, `/creation/deleteBlueprint?targetUserId=${id}`, {});
  await save(page);
  await field(page, '剧本名称').fill('星星邮局');
  await button(page, '存草稿箱').click();
  const worksPath = '/chat/getBlueprintAgentList?scope=my_creations&agentMode=all';
  const listTitles = async () =>
    (await get(page, token, worksPath)).items.map((work: { nickname: string }) => work.nickname);
  await expect.poll(listTitles).toEqual(['星星邮局']);
  await page.reload();
  await expect(field(page, '剧本名称')).toHaveValue('星星邮局');
});

test('after a reload, the editor of a cast member still saves to its story and creates only one character', async ({
  page,
}) => {
  const token = await openCast(page);
  await openMember(page);
  await page.reload();
  await field(page, '年龄').fill('二十岁');
  await button(page, '保存临时角色').click();
  await openMember(page);
  await expect(field(page, '年龄')).toHaveValue('二十岁');

  const characters = '/chat/getBlueprintAgentList?scope=my_creations&agentMode=character';
  const listCharacters = async () => (await get(page, token, characters)).items;
  await page.route('**/creation/createBlueprint', async (route) => void (await route.fetch()));
  await button(page, '保存到我的角色库').click();
  await expect.poll(listCharacters).toHaveLength(1);
  await waitUntilStored(page);
  await page.reload();
  await button(page, '保存到我的角色库').click();
  await expect(page.getByText('已发布且生效可用')).toBeVisible();
  await expect(button(page, '编辑或替换阿初')).toBeVisible();
  expect(await listCharacters()).toHaveLength(1);

  await openMember(page);
  await page.reload();
  await field(page, '年龄').fill('三十岁');
  await button(page, '编辑并发布').click();
  await expect(page.getByText('已发布且生效可用')).toBeVisible();
  await expect(button(page, '编辑或替换阿初')).toBeVisible();
});

const EDITORS = {
  story: { name: '剧本设定', open: openCast },
  copy: { name: '年龄', open: openCopy },
  'cast member': {
    name: '年龄',
    open: (page: Page) => openCast(page).then(() => openMember(page)),
  },
};
for (const [kind, { name, open }] of Object.entries(EDITORS)) {
  test(`unsaved text of a ${kind} is kept after a reload, and can be discarded and restored`, async ({
    page,
  }) => {
    await open(page);
    const text = field(page, name);
    const saved = await text.inputValue();
    await expect(button(page, '放弃未保存的内容')).toBeHidden();
    await text.fill('没存的');
    await waitUntilStored(page);
    await page.reload();
    await expect(text).toHaveValue('没存的');
    await button(page, '放弃未保存的内容').click();
    await expect(text).toHaveValue(saved);
    await button(page, '恢复放弃的内容').click();
    await expect(text).toHaveValue('没存的');
  });
}
