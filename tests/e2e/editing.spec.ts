import { expect, type Page } from '@playwright/test';
import { createRandomPicker } from '../createRandomPicker';
import { button, field } from './controls';
import { createWork, makeCharacterDraft } from './creation';
import { finish, planFault, test } from './flow';
import { createAccount, get, signIn } from './signIn';

/** For a longer run with other random choices: `STEPS=100 SEED=7 npx playwright test editing`. */
const FIRST_SEED = Number(process.env.SEED ?? 1);
const STEPS = Number(process.env.STEPS ?? 15);

const NAMES = ['阿初', '阿次'];
const ACTIONS = 'type type type save save publish expand leave leave'.split(' ');
const PATHS = ['saveDraft', 'publish', 'getDraft', 'listVersions'];

const introduction = (page: Page) => field(page, '简介');

const shortTimeout = { timeout: 1500 };

/**
 * Opens a work's editor from the author's list. The work may be in either of two tabs, because
 * publishing moves it from one to the other.
 */
async function open(page: Page, name: string): Promise<void> {
  const work = button(page, `查看 ${name}`);
  const edit = button(page, '编辑');
  const opened = edit.or(introduction(page)).first();
  await expect(async () => {
    for (const tab of [/^草稿/, /^私密/]) {
      if (await work.or(opened).first().isVisible()) break;
      await button(page, tab).click(shortTimeout);
      await work.waitFor(shortTimeout).catch(() => {});
    }
    if (!(await opened.isVisible())) await work.click(shortTimeout);
    await opened.waitFor(shortTimeout);
    if (await edit.isVisible()) await edit.click(shortTimeout);
    await introduction(page).waitFor(shortTimeout);
  }).toPass({ timeout: 60_000 });
}

async function leave(page: Page): Promise<void> {
  const draftsTab = button(page, /^草稿/);
  const editButton = button(page, '编辑'); // only a published work has a page before its editor
  await button(page, '返回').click();
  await draftsTab.or(editButton).first().waitFor();
  if (await draftsTab.isVisible()) return;
  await button(page, '返回').click();
  await draftsTab.waitFor();
}

test('each work keeps the latest text typed into it, even if saves fail', async ({ page }, {
  repeatEachIndex,
}) => {
  test.setTimeout(test.info().timeout + STEPS * 5000);
  const pick = createRandomPicker(FIRST_SEED + repeatEachIndex);
  const { phone, token } = await createAccount(page);
  const ids = new Map<string, string>();
  for (const name of NAMES) ids.set(name, await createWork(page, token, makeCharacterDraft(name)));
  await page.goto('/user-center?tab=works');
  await signIn(page, phone);

  // Closes the dialog that appears after a publication, possibly during a later step.
  const stay = button(page, '先留在这里');
  await page.addLocatorHandler(stay, () => stay.click());

  const typed = new Map<string, string>();
  const log: string[] = [];
  let current: string | undefined;
  for (let step = 1; step <= STEPS; step += 1) {
    if (!current) {
      current = pick(NAMES);
      await open(page, current);
      const expected = typed.get(current);
      log.push(`open ${current}`);
      if (expected) await expect(introduction(page), log.join('\n')).toHaveValue(expected);
    }
    const fault = pick([{ status: 500 }, { loseResponse: true }, { delayMs: 1000 }, {}]);
    await planFault(page, { path: `/creation/${pick(PATHS)}`, ...fault });
    const action = pick(ACTIONS);
    log.push(`${current} ${action} ${JSON.stringify(fault)}`);
    if (action === 'type') {
      typed.set(current, `${current}的第${step}句`);
      await introduction(page).fill(`${current}的第${step}句`);
    } else if (action === 'save') await button(page, '存草稿箱').click();
    else if (action === 'publish') {
      await button(page, /^(创建角色|编辑并发布)$/).click();
    } else if (action === 'expand') {
      await button(page, 'AI 扩写').first().click();
      await finish(page);
    } else {
      await leave(page);
      current = undefined;
    }
  }

  await page.request.delete('/control/faults');
  if (current) await leave(page);
  for (const name of NAMES) {
    await open(page, name);
    const expected = typed.get(name) ?? '';
    await expect(introduction(page), log.join('\n')).toHaveValue(expected);
    await button(page, '存草稿箱').click();
    const path = `/creation/getDraft?targetUserId=${ids.get(name)}`;
    await expect
      .poll(async () => (await get(page, token, path)).draft.userFields.introduction)
      .toBe(expected);
    await leave(page);
  }
});
