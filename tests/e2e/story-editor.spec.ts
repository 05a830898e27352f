import { expect, type Page } from '@playwright/test';
import { ContentItemType } from '@/shared/chat/message-content';
import { AgentAccessPermit } from '@/shared/chat/sessions';
import { extractSkitCharacterCardFromDraft } from '@/shared/creation/skit/cards';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { SkitCastSlot, SkitDraft } from '@/shared/creation/types';
import { button, closeTour, expectNeverVisible, field, tapAndUncover } from './controls';
import {
  createPublicWork,
  createWork,
  drawPicture,
  generate,
  makeCharacterDraft,
  publish,
  save,
  waitUntilStored,
} from './creation';
import { delayRequest, finish, planFault, test } from './flow';
import { openWork } from './openWork';
import { createAccount, openSignedIn, signIn } from './signIn';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const checkbox = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });

/** Returns a complete story with one cast member. */
function makeStoryDraft(title: string, isPublic = false): SkitDraft {
  const story = SkitDraftHelper.createEmptyDraft();
  const card = extractSkitCharacterCardFromDraft(makeCharacterDraft('阿初'));
  const chapter = { id: 'a', title: '过河', content: '河水涨了。', success_condition: '' };
  return {
    ...story,
    access_permit: isPublic ? AgentAccessPermit.Public : AgentAccessPermit.Private,
    content_tag_ids: ['1'],
    userFields: { ...story.userFields, nickname: title, intro_images: ['works/last-bus.webp'] },
    prologue: {
      ...story.prologue,
      contents: [{ type: ContentItemType.Narrator, value: '河边起雾了。' }],
    },
    profile: {
      ...story.profile,
      characters: [{ id: 'a', type: 'npc', card }],
      plot_chapters: [chapter],
    },
  };
}

async function openNewStory(page: Page) {
  await button(page, '打开菜单').click();
  await page.getByRole('menuitem', { name: '创作剧本' }).click();
  await expect(page.getByRole('heading', { name: '参演角色' })).toBeVisible();
}

test('a story can be generated, cast with different characters, published and played', async ({
  page,
  browser,
}) => {
  test.slow(); // creates, publishes and plays a whole story
  const owner = await createAccount(page);
  await createWork(page, owner.token, makeCharacterDraft('阿初'));
  await page.goto('/messages');
  await signIn(page, owner.phone);
  await openNewStory(page);
  await generate(page, '雨夜旅馆，女侦探叫林雾，旅馆老板叫沈砚');

  // The row can't move further to the left, but the drag must not press the button either.
  const add = button(page, '添加角色');
  await add.dragTo(add, { sourcePosition: { x: 100, y: 50 }, targetPosition: { x: 40, y: 50 } });

  // Adds one of the user's own characters and another author's character in one step.
  await add.click();
  await tab(page, '自建').click();
  await checkbox(page, '阿初').click();
  await tab(page, '他人公开').click();
  await checkbox(page, '团子').click();
  await button(page, '确定(2)').click();
  await expect(button(page, '移除团子')).toBeVisible();
  await button(page, '移除阿初').click();
  await button(page, '移除').click();
  await expect(button(page, '移除阿初')).toBeHidden();

  await button(page, '编辑或替换沈砚').click();
  await button(page, '替换角色').click();
  await tab(page, '他人公开').click();
  await checkbox(page, '零七').click();
  await button(page, '替换').click();
  await button(page, '确认替换').click();
  await expect(page.getByRole('img', { name: '沈砚肖像' })).toBeVisible();

  await button(page, '编辑角色名，当前林雾').click();
  await field(page, '角色名').fill('沈砚');
  await button(page, '确定').click();
  await button(page, '确认修改').click();
  await expect(page.getByText('角色名「沈砚」重复，请换一个')).toBeVisible();
  await field(page, '角色名').fill('苏晚');
  await button(page, '确定').click();
  await button(page, '确认修改').click();
  await expect(button(page, '移除苏晚')).toBeVisible();

  await field(page, '镜头1正文').fill('旅馆的灯忽然灭了一盏。');
  await field(page, '章节1内容').fill('玩家在阁楼里找到一把伞。');
  await button(page, '选择旁白音色').click();
  await button(page, '添加沈夜').click();
  const pitch = page.getByRole('slider', { name: '音高' });
  await pitch.press('ArrowRight');
  await pitch.press('Space');
  await expect(pitch).toHaveAttribute('aria-valuenow', '1');
  await button(page, '使用音色').click();
  await expect(button(page, '选择旁白音色')).toContainText('沈夜');

  await button(page, '下一步').click();
  await drawPicture(page, '添加剧本封面');
  await expect(button(page, '更换剧本封面')).toBeVisible();
  const title = `雨夜旅馆${Date.now() % 100_000}`;
  await field(page, '剧本名称').fill(title);
  await save(page);
  await page.getByRole('switch', { name: '是否公开发布' }).click();
  await button(page, '发布剧本').click();
  await expect(page.getByText('发布前请至少选择 1 个内容标签')).toBeVisible();
  await button(page, '悬疑').click();
  await button(page, '发布剧本').click();
  await expect(page.getByText(/^已提交上架审核/)).toBeVisible();
  await expect(page).toHaveURL(/\/work-overview\?/);
  await finish(page);

  const other = await browser.newPage();
  await openWork(other, title);
  await button(other, '喜欢').click();
  await signIn(other);
  await expect(button(other, '取消喜欢')).toBeVisible();
  await button(other, '进入剧本').click();
  await expect(other).toHaveURL(/\/skit\?sessionId=/);
  await closeTour(other);
  await expect(other.getByText('旅馆的灯忽然灭了一盏。').last()).toBeVisible();
});

test('double taps, interruptions and a refusal still create only one story', async ({ page }) => {
  const creationRequests: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/creation/createBlueprint')) creationRequests.push(request.url());
  });
  await page.goto('/messages');
  await signIn(page);
  await openNewStory(page);
  await generate(page, '灯塔');

  // Leaving the page while a character is being added must not cause further navigation.
  await button(page, '添加角色').click();
  await tab(page, '他人公开').click();
  await checkbox(page, '团子').click();
  const releaseMember = await delayRequest(page, '**/skits/getCastSource*');
  await button(page, '确定(1)').dblclick();
  await page.goBack();
  await expect(page).toHaveURL('/skit-create-step2');
  await releaseMember();
  await expect(button(page, '移除团子')).toBeVisible();
  await expect(page).toHaveURL('/skit-create-step2');

  await button(page, '存草稿箱').dblclick();
  await expect(page.getByText('草稿已保存，若要外部可见需先发布')).toBeVisible();
  await button(page, '下一步').dblclick();
  await field(page, '剧本名称').fill('绿灯');
  await save(page);
  expect(creationRequests).toHaveLength(1);

  await drawPicture(page, '添加剧本封面');
  await planFault(page, { path: '/creation/publish', error: '服务器忙' });
  await button(page, '发布剧本').click();
  await expect(page.getByText('发布剧本失败：服务器忙')).toBeVisible();
  await expect(field(page, '剧本名称')).toHaveValue('绿灯');

  // If the user leaves during publishing, the app reports the result but doesn't navigate.
  const releasePublishing = await delayRequest(page, '**/creation/publish*');
  await button(page, '发布剧本').dblclick();
  await page.goBack();
  await expect(page).toHaveURL(/skit-create-step2/);
  await releasePublishing();
  await expect(page.getByText('已发布且生效可用')).toBeVisible();
  await expect(page).toHaveURL(/skit-create-step2/);
  await expect(field(page, '章节1标题')).not.toHaveValue('章节1');
  expect(creationRequests).toHaveLength(1);
});

test('a double tap deletes only one chapter', async ({ page }) => {
  const { phone, token } = await createAccount(page);
  const story = makeStoryDraft('渡口');
  const next = { id: 'b', title: '对岸', content: '有人在等。', success_condition: '' };
  story.profile.plot_chapters.push(next);
  const id = await createWork(page, token, story);
  await openSignedIn(page, phone, `/skit-create-step2?workId=${id}`);
  const cross = button(page, '删除章节1');
  await tapAndUncover(page, cross, cross);
  await expect(field(page, '章节1标题')).toHaveValue('对岸');
});

test('a story can be deleted after a reload of its last step', async ({ page }) => {
  const { phone, token } = await createAccount(page);
  const id = await createWork(page, token, makeStoryDraft('渡口'));
  await openSignedIn(page, phone, `/skit-create-step3?workId=${id}`);
  await button(page, '更多操作').click();
  await button(page, '删除该剧本').click();
  await button(page, '删除').click();
  await expect(page).toHaveURL('/discovery');
  await expect(page.getByText('已删除该剧本')).toBeVisible();
});

test('a cast member can be created in a story, saved to the library and edited from the story', async ({
  page,
}) => {
  await page.goto('/messages');
  await signIn(page);
  await openNewStory(page);
  await button(page, '添加角色').click();
  await tab(page, '自建').click();
  await button(page, '创建新角色').click();
  await field(page, '昵称').fill('顾昭');
  await button(page, '女').click();
  await field(page, '年龄').fill('二十岁');
  await button(page, '保存临时角色').click();
  await button(page, '编辑顾昭定位，当前角色定位').click();
  await field(page, '定位').fill('房客');
  await button(page, '确定').click();

  await button(page, '编辑或替换顾昭').click();
  await button(page, '编辑角色').click();
  await expect(field(page, '年龄')).toHaveValue('二十岁');
  await drawPicture(page, '创造角色形象');
  await button(page, '保存到我的角色库').click();
  await expect(page.getByText('已发布且生效可用')).toBeVisible();
  await expect(button(page, '编辑顾昭定位，当前房客')).toBeVisible();

  // A rename in the story doesn't change the character in the library.
  await button(page, '编辑角色名，当前顾昭').click();
  await field(page, '角色名').fill('阿昭');
  await button(page, '确定').click();
  await button(page, '确认修改').click();
  await button(page, '编辑或替换阿昭').click();
  await button(page, '编辑角色').click();
  await expect(field(page, '昵称')).toHaveValue('顾昭');
  await field(page, '年龄').fill('二十一岁');
  await button(page, '编辑并发布').click();
  await expect(page.getByText('已发布且生效可用').last()).toBeVisible();
  await expect(button(page, '移除阿昭')).toBeVisible();
  await button(page, '编辑或替换阿昭').click();
  await button(page, '编辑角色').click();
  await expect(field(page, '年龄')).toHaveValue('二十一岁');
});

test('an unfinished new cast member is kept when the app restarts', async ({ page }) => {
  const openMember = async () => {
    await openNewStory(page);
    await button(page, '添加角色').click();
    await tab(page, '自建').click();
    await button(page, '创建新角色').click();
  };
  await page.goto('/messages');
  await signIn(page);
  await openMember();
  await field(page, '年龄').fill('二十岁');
  await page.goBack();
  await waitUntilStored(page);
  // Starts the app on a page that doesn't load the character editor.
  await page.goto('/skit-create-step2');
  await expectNeverVisible(page.getByText('二十岁'));
  await page.goto('/messages');
  await openMember();
  await expect(field(page, '年龄')).toHaveValue('二十岁');
  // Adds the member to the story, but not to the library, because it has no portrait yet.
  await button(page, '保存到我的角色库').click();
  await waitUntilStored(page);
  await page.reload();
  await expect(field(page, '年龄')).toHaveValue('二十岁');
});

test('a full cast is reported before the user chooses or creates a member', async ({ page }) => {
  const owner = await createAccount(page);
  const story = makeStoryDraft('满座');
  const [first] = story.profile.characters;
  story.profile.characters = Array.from({ length: 10 }, (_, index) => ({
    ...structuredClone(first as SkitCastSlot),
    id: `member${index}`,
  }));
  await createWork(page, owner.token, story);
  await openSignedIn(page, owner.phone, '/user-center?tab=works');
  await button(page, '查看 满座').click();
  await button(page, '添加角色').click();
  await expect(page.getByText('参演角色最多 10 位')).toBeVisible();
  await expect(page).toHaveURL(/skit-create-step2/);
});

test('after a cancelled review, both steps show the submitted version', async ({ page }) => {
  const author = await createAccount(page);
  const story = makeStoryDraft('月亮邮局', true);
  story.profile.bible = '信只在有月亮的晚上送到。';
  const id = await createWork(page, author.token, story);
  await publish(page, author.token, id);
  await openSignedIn(page, author.phone, `/work-overview?userId=${id}`);
  await button(page, '编辑').click();
  await field(page, '剧本设定').fill('审核时改的');
  await button(page, '下一步').click();
  await field(page, '剧本名称').fill('太阳邮局');
  await save(page);
  const releaseDraft = await delayRequest(page, '**/creation/getDraft*');
  await button(page, '审核中，点击取消').click();
  await button(page, '确认取消审核').click();
  // While the submitted version loads, the author can't type or save in either step.
  await button(page, '返回').click();
  await expect(button(page, '下一步')).toContainText('正在取消审核…');
  await expect(button(page, '存草稿箱').first()).toBeDisabled();
  await expect(page.getByText('已取消审核')).toBeHidden();
  await releaseDraft();
  await expect(page.getByText('已取消审核')).toBeVisible();
  await expect(field(page, '剧本设定')).toHaveValue(story.profile.bible);
  await button(page, '下一步').click();
  await expect(field(page, '剧本名称')).toHaveValue('月亮邮局');
  await expect(button(page, '发布剧本')).toBeVisible();
});

test('the editor notices when the review of an open story has ended', async ({ page }) => {
  const author = await createAccount(page);
  const id = await createWork(page, author.token, makeStoryDraft('过河', true));
  await publish(page, author.token, id);
  await openSignedIn(page, author.phone, `/work-overview?userId=${id}`);
  await button(page, '编辑').click();
  await expect(page.getByText('审核中:v1')).toBeVisible();
  const state = page.waitForResponse('**/creation/getDraft*');
  await button(page, '下一步').click();
  await state;
  await finish(page);
  await button(page, '审核中，点击取消').click();
  await button(page, '确认取消审核').click();
  await expect(page.getByText('取消审核失败：没有正在审核的版本')).toBeVisible();
  await expect(button(page, '发布剧本')).toBeVisible();
  await expect(page.getByText('线上版本:v1').last()).toBeVisible();

  // Submits the story as another device would. The review ends before the author returns to the
  // first step.
  await publish(page, author.token, id);
  await button(page, '返回').click();
  await button(page, '下一步').click();
  await expect(button(page, '审核中，点击取消')).toBeVisible();
  await finish(page);
  await button(page, '返回').click();
  await expect(page.getByText('线上版本:v2').first()).toBeVisible();
});

test('a copy can be changed, reset and played with its changes', async ({ page }) => {
  const author = await createAccount(page);
  const id = await createPublicWork(page, author.token, makeStoryDraft('过河', true));
  await page.goto(`/work-overview?userId=${id}`);
  await button(page, '进入剧本').click();
  await signIn(page);
  await expect(page).toHaveURL(/\/skit\?sessionId=/);
  await page.goto(`/work-overview?userId=${id}`);
  await button(page, '修改设定').click();
  await field(page, '章节1内容').fill('玩家找到一条船。');
  await button(page, '下一步').click();
  await expect(field(page, '剧本名称')).toHaveValue('过河');
  await waitUntilStored(page);
  await page.reload();
  // After a reload, the copy opens at the first of its two steps.
  await expect(field(page, '章节1内容')).toHaveValue('玩家找到一条船。');
  await button(page, '下一步').click();
  await field(page, '剧本名称').fill('过桥');
  await button(page, '保存设定').click();
  await button(page, '先留在这里').click();
  await button(page, '重置').click();
  await button(page, '确定重置').click();
  await expect(page.getByText('已重置为最新版本设定，保存后生效')).toBeVisible();
  await expect(field(page, '剧本名称')).toHaveValue('过河');
  await field(page, '剧本名称').fill('渡船');
  await button(page, '保存设定').click();
  await button(page, '进入剧本').click();
  await expect(page).toHaveURL(/\/skit\?sessionId=/);
  await expect(page.getByText('渡船').last()).toBeVisible();
});
