import { expect, type Page } from '@playwright/test';
import { button, field } from './controls';
import { createWork, drawPicture, makeCharacterDraft, waitUntilStored } from './creation';
import { test } from './flow';
import { createAccount, openSignedIn } from './signIn';

async function openCharacter(page: Page) {
  const { phone, token } = await createAccount(page);
  const id = await createWork(page, token, makeCharacterDraft('阿初', '存下的'));
  await openSignedIn(page, phone, `/user-profile?userId=${id}`);
  await button(page, '编辑角色').click();
  return id;
}

test('a crash loses at most the last second of typing', async ({ page, context }) => {
  await page.clock.install();
  const id = await openCharacter(page);
  /**
   * Crashes the page a second after the last input, as if the system killed the app. Returns a new
   * page with the editor.
   */
  const crash = async (crashing: Page) => {
    await crashing.clock.runFor(1000);
    const crashed = crashing.waitForEvent('crash');
    const session = await context.newCDPSession(crashing);
    session.send('Page.crash').catch(() => {}); // a crashed page can't respond
    await crashed;
    await crashing.close(); // the clock controls all open pages, and a crashed page can't respond
    const next = await context.newPage();
    await next.goto(`/user-profile?userId=${id}`);
    await button(next, '编辑角色').click();
    return next;
  };
  await field(page, '昵称').press('Home');
  await page.keyboard.type('海边的', { delay: 600 });
  await expect(field(page, '昵称')).toHaveValue('海边的阿初');
  const second = await crash(page);
  await expect(field(second, '昵称')).toHaveValue('海边的阿初');

  await button(second, '全屏编辑').first().click();
  await field(second, '性格描述').fill('很久');
  await field(second, '性格描述').press('Home');
  await second.keyboard.type('写了'); // the cursor stays between the characters
  const third = await crash(second);
  await expect(field(third, '人格档案内容-性格描述')).toHaveValue('写了很久');
  await expect(field(third, '昵称')).toHaveValue('海边的阿初');
});

test('the description of an image is kept with its character until the image is used', async ({
  page,
}) => {
  await openCharacter(page);
  const description = field(page, '形象描述');
  const openDescription = async () => {
    await button(page, '更换角色形象').click();
    await button(page, 'AI 创作图片').click();
  };
  await openDescription();
  const proposed = await description.inputValue();
  expect(proposed).toContain('阿初');
  await description.fill('银发，灯塔');
  await button(page, '返回').click();
  await waitUntilStored(page);
  await page.reload();
  await openDescription();
  await expect(description).toHaveValue('银发，灯塔');
  await button(page, '返回').click();
  await expect(page.getByText('已恢复上次未保存的内容')).toBeHidden();

  await drawPicture(page, '更换角色形象');
  await expect(page.getByText('已更新角色形象')).toBeVisible();
  await openDescription();
  await expect(description).toHaveValue(proposed);
});
