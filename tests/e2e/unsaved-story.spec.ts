import { expect, type Page } from '@playwright/test';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { button, field } from './controls';
import { createWork, save } from './creation';
import { test } from './flow';
import { createAccount, get, openSignedIn, post } from './signIn';

/** Opens the last step of a story of one's own, as after a reload. */
async function openStory(page: Page) {
  const me = await createAccount(page);
  const story = SkitDraftHelper.setNickname(SkitDraftHelper.createEmptyDraft(), '月亮邮局');
  const id = await createWork(page, me.token, story);
  await openSignedIn(page, me.phone, `/skit-create-step3?workId=${id}`);
  await expect(field(page, '剧本名称')).toHaveValue('月亮邮局');
  return { ...me, id };
}

async function startAnother(page: Page) {
  await button(page, '更多操作').click();
  await button(page, '新建剧本').click();
  await button(page, '继续新建').click();
  await expect(field(page, '剧本设定')).toHaveValue('');
}

test('a reload in either step of a story shows it with what was typed', async ({ page }) => {
  await openStory(page);
  await field(page, '剧本名称').fill('太阳邮局');
  await page.waitForTimeout(1500); // what a crash may cost
  await page.reload();
  await expect(field(page, '剧本名称')).toHaveValue('太阳邮局');
  await button(page, '返回').click();
  await field(page, '剧本设定').fill('信在天亮前送到。');
  await page.waitForTimeout(1500);
  await page.reload();
  await expect(field(page, '剧本设定')).toHaveValue('信在天亮前送到。');

  await startAnother(page);
  await field(page, '剧本设定').fill('新的');
  await startAnother(page);
  await button(page, '换回上一个剧本').click();
  await expect(field(page, '剧本设定')).toHaveValue('新的');
});

test('a story that is deleted elsewhere while it is written is saved as a new one', async ({
  page,
}) => {
  const { id, token } = await openStory(page);
  await field(page, '剧本名称').fill('太阳邮局');
  await post(page, token, `/creation/deleteBlueprint?targetUserId=${id}`, {});
  await save(page);
  await field(page, '剧本名称').fill('星星邮局');
  await button(page, '存草稿箱').click();
  const works = '/chat/getBlueprintAgentList?scope=my_creations&agentMode=all';
  const listTitles = async () =>
    (await get(page, token, works)).items.map((work: { nickname: string }) => work.nickname);
  await expect.poll(listTitles).toEqual(['星星邮局']);
  await page.reload();
  await expect(field(page, '剧本名称')).toHaveValue('星星邮局');
});
