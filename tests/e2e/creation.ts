import { expect, type Page } from '@playwright/test';
import { AgentAccessPermit } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_EXAMPLE } from '@/shared/creation/helper-draft';
import type { CharacterDraft, CreationDraft } from '@/shared/creation/types';
import { button, closeToast, field } from './controls';
import { finish } from './flow';
import { post } from './signIn';

/** Lets the AI generate or change a whole work according to an idea. */
export async function generate(page: Page, idea: string) {
  await button(page, /^一键(生成|修改)$/).click();
  await field(page, /^(创作想法|修改思路)$/).fill(idea);
  const request = page.waitForRequest('**/creation/generateFromIdea');
  await button(page, /^开始(生成|修改)$/).click();
  await request;
  await finish(page);
  await expect(page.getByText('生成完成，您可以继续调整')).toBeVisible();
  await expect(page).toHaveURL(/(character|skit)-create/);
}

/** Taps a button that asks for an image, and lets the AI draw the image. */
export async function drawPicture(page: Page, name: string) {
  await button(page, name).click();
  await button(page, 'AI 创作图片').click();
  const request = page.waitForRequest('**/creation-media/generateImage');
  await button(page, /^生成(立绘|背景)$/).click();
  await request;
  await finish(page);
  await expect(page.locator('img[src^="blob:"]').first()).toBeVisible();
  await button(page, '完成').click();
}

export async function save(page: Page) {
  const toast = page.getByText('草稿已保存，若要外部可见需先发布');
  await closeToast(page);
  await expect(toast).toBeHidden(); // the toast of an earlier save
  await button(page, '存草稿箱').click();
  await expect(toast).toBeVisible();
}

/**
 * Waits long enough for the app to store unsaved texts on the device. The timer runs in the page,
 * so that a busy machine delays it as much as the app's own timer.
 */
export const waitUntilStored = (page: Page): Promise<unknown> =>
  page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 1500)));

export function makeCharacterDraft(
  nickname: string,
  introduction = '',
  isPublic = false,
): CharacterDraft {
  const { userFields, ...rest } = CHARACTER_DRAFT_EXAMPLE;
  return {
    ...rest,
    userFields: { ...userFields, nickname, introduction },
    access_permit: isPublic ? AgentAccessPermit.Public : AgentAccessPermit.Private,
    content_tag_ids: ['1'],
  };
}

/** Creates a work and returns its id. */
export async function createWork(
  page: Page,
  token: string,
  creationDraft: CreationDraft,
): Promise<string> {
  return (await post(page, token, '/creation/createBlueprint', { creationDraft })).creatingUserId;
}

/** Publishes the last saved draft of a work, or the given one. */
export const publish = (page: Page, token: string, id: string, draft?: CreationDraft) =>
  post(page, token, `/creation/publish?targetUserId=${id}`, { draft });

/**
 * Creates a work and submits it for publication. Tests that change a work create their own, because
 * other tests use the works that the server starts with.
 */
export async function createPublicWork(page: Page, token: string, draft: CreationDraft) {
  const id = await createWork(page, token, draft);
  await publish(page, token, id);
  await finish(page);
  return id;
}
