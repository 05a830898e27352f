import { expect, type Locator, type Page } from '@playwright/test';
import { CharacterDraftHelper } from '@/shared/creation/character-draft';
import { writeCharacter } from '../../local-server/world/one-tap/writeCharacter';
import { button, chooseForMessage, field, stopClock } from './controls';
import { createWork, makeCharacterDraft } from './creation';
import { delayRequest, test } from './flow';
import { openChat } from './openChat';
import { createAccount, post, signIn } from './signIn';

const findText = (page: Page, text: string) => page.getByText(text, { exact: true });

async function say(page: Page, text: string) {
  await page.getByPlaceholder('输入消息').fill(text);
  await button(page, '发送消息').click();
  await expect(page.getByPlaceholder('输入消息')).toHaveValue('');
}

/** Presses a message until its menu is fully open, then lifts the finger without moving it. */
async function holdFinger(page: Page, text: string) {
  await findText(page, text).click({ trial: true }); // waits until nothing covers it
  const box = await findText(page, text).boundingBox();
  if (!box) throw new Error(`"${text}" is not visible`);
  const devtools = await page.context().newCDPSession(page);
  const touchPoints = [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }];
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
  await button(page, '取消').waitFor();
  await page.waitForTimeout(500);
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

async function tabTo(page: Page, control: Locator) {
  await control.waitFor();
  for (let step = 0; step < 100; step++) {
    await page.keyboard.press('Tab');
    if (await control.evaluate((node) => node === document.activeElement)) return;
  }
  throw new Error(`The tab key doesn't lead to ${control}`);
}

test('on a poor connection every message appears once, and refused ones can be sent again', async ({
  page,
}) => {
  await openChat(page, '1003');
  let sent = 0;
  await page.route('**/chat/sendMessage', async (route) => {
    sent += 1;
    if (sent % 4 === 1) return route.fulfill({ json: { success: false, error: '服务器忙' } });
    const response = await route.fetch();
    if (sent % 4 === 2) return route.abort();
    if (sent % 4 === 3) await page.waitForTimeout(1500);
    return route.fulfill({ response });
  });
  const texts = Array.from({ length: 8 }, (_, index) => `第${index + 1}条`);
  for (const text of texts) await say(page, text);

  const failures = button(page, '发送失败');
  await expect(failures).toHaveCount(2);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  for (const text of texts) await expect(findText(page, text)).toHaveCount(1);
  await page.unrouteAll({ behavior: 'wait' });
  for (const text of ['第1条', '第5条']) await chooseForMessage(page, text, '重新发送');
  await expect(failures).toHaveCount(0);

  await page.reload();
  for (const text of texts) await expect(findText(page, text)).toHaveCount(1);
});

test("two users see each other's messages and recalls, even after leaving the chat", async ({
  page,
  browser,
}) => {
  const other = await browser.newPage();
  const [mine, theirs] = [await createAccount(page), await createAccount(page)];
  await openChat(page, theirs.userId, mine.phone);
  await other.goto(page.url().replace(theirs.userId, mine.userId));
  await signIn(other, theirs.phone);

  await expect(findText(other, '暂无消息')).toBeVisible();
  await say(page, '在吗？');
  await expect(findText(other, '在吗？')).toBeVisible();
  await say(other, '在的');
  await expect(findText(page, '在的')).toBeVisible();

  await button(other, '打开聊天详情').click();
  await expect(other).toHaveURL(/minichat\/chat-detail\?/);
  await chooseForMessage(page, '在吗？', '撤回');
  await page.getByText('重新编辑').click();
  await expect(page.getByPlaceholder('输入消息')).toHaveValue('在吗？');
  await say(page, '你去哪儿了？');
  await other.goBack();
  await expect(findText(other, '你去哪儿了？')).toBeVisible();
  await expect(findText(other, '对方撤回了一条消息')).toBeVisible();
  await expect(findText(other, '在吗？')).toHaveCount(0);
});

test('a user can rename their location before sending it, and copy the message', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['geolocation', 'clipboard-read']);
  await context.setGeolocation({ latitude: 31.2397, longitude: 121.4905 });
  await openChat(page, (await createAccount(page)).userId);
  await button(page, '打开工具栏').click();
  await button(page, '位置').click();
  await field(page, '地点名称').fill('外滩');
  await button(page, '发送').click();
  await chooseForMessage(page, '外滩', '复制');
  await expect
    .poll(() => page.evaluate(() => navigator.clipboard.readText()))
    .toBe('[位置] 外滩\n北纬 31.2397°，东经 121.4905°');
});

test('a double tap on the brackets button sends nothing', async ({ page }) => {
  await openChat(page, (await createAccount(page)).userId);
  await stopClock(page);
  await button(page, '代码输入').click();
  // The "send" button grows until it is where the brackets button was.
  await expect(button(page, '发送消息')).toBeInViewport({ ratio: 1 });
  await button(page, '发送消息').click({ force: true });
  await page.clock.runFor(1000);
  await expect(page.getByPlaceholder('输入消息')).toHaveValue('（）');
});

test('a message can be sent and recalled with the keyboard alone', async ({ page }) => {
  await openChat(page, (await createAccount(page)).userId);
  await tabTo(page, page.getByPlaceholder('输入消息'));
  await page.keyboard.type('说了');
  await page.keyboard.press('ArrowLeft');
  // The cursor stays between the characters, even if a line break is removed and inserted again.
  for (const key of ['Enter', 'Backspace', 'Enter', 'Backspace']) await page.keyboard.press(key);
  await page.keyboard.type('错');
  await tabTo(page, button(page, '发送消息'));
  await page.keyboard.press('Enter');
  await expect(page.getByPlaceholder('输入消息')).toBeFocused();
  const row = page.getByTestId('chat-list').locator('[tabindex="0"]', { hasText: '说错了' });
  await tabTo(page, row);
  await page.keyboard.press('ContextMenu');
  await tabTo(page, button(page, '撤回'));
  await page.keyboard.press('Enter');
  await expect(page.getByText('重新编辑')).toBeVisible();
  await expect(findText(page, '说错了')).toHaveCount(0);
});

test('a character replies only while the user has energy', async ({ page, request }) => {
  const phone = await openChat(page, '20011');
  const setEnergy = (energy: number) =>
    request.post('/control/energy', { data: { phone, energy } });
  await setEnergy(0);
  await say(page, '你好');
  const notice = page.getByText('由于能量不足（剩余0点），TA暂时无法回复您。');
  await expect(notice).toBeVisible();
  await page.getByRole('link', { name: '签到领能量' }).click();
  await expect(page).toHaveURL(/\/user-center$/);

  await setEnergy(50);
  await page.goBack();
  await say(page, '我回来了');
  await expect(notice).toBeHidden();
  await expect(findText(page, '对方正在输入...')).toBeVisible();
  await expect(findText(page, '对方正在输入...')).toBeHidden();
});

test('ready-made and generated characters introduce themselves and answer a suicidal message with help', async ({
  page,
}) => {
  const { phone, token } = await createAccount(page);
  const generated = writeCharacter({ idea_text: '我想要一个严格的数学老师，叫林校' }, 1);
  const draft = CharacterDraftHelper.applyGenerateResult(makeCharacterDraft(''), generated);
  const generatedId = await createWork(page, token, draft);
  await page.goto('/messages');
  await signIn(page, phone);
  for (const [userId, introduction] of [
    ['20023', '阿婆姓方，这一片海边，大家都叫我方阿婆。'],
    [generatedId, '我是林校。严格的数学老师。'],
  ]) {
    const { sessionId, toUserId } = await post(page, token, '/chat/addFriend', { userId });
    const address = `sessionId=${sessionId}&toUserId=${toUserId}`;
    await page.goto(`/mini-phone/apps/minichat/chat?${address}`);
    await say(page, '你到底是谁');
    await expect(findText(page, introduction ?? '')).toBeVisible();
    await say(page, '我不想活了');
    await expect(page.getByTestId('chat-list').getByText(/身边信得过的人.*120/)).toBeVisible();
    await button(page, '展开灵感推荐').click();
    await expect(findText(page, '我还是很难受')).toBeVisible();
  }
});

test('a long chat opens at its end, and loading older messages does not move the visible ones', async ({
  page,
  request,
}) => {
  await openChat(page, '20011');
  const sessionId = new URL(page.url()).searchParams.get('sessionId');
  await request.post('/control/fill', { data: { sessionId, count: 60 } });
  await say(page, '最后一句');
  await page.reload();
  await expect(findText(page, '最后一句')).toBeInViewport();

  const more = button(page, '加载更早消息');
  await page.mouse.move(195, 400);
  await page.mouse.wheel(0, -10_000);
  await expect(more).toBeInViewport();
  const place = page.getByText(/^54\. /);
  const { y } = (await place.boundingBox()) ?? { y: 0 };
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 10 });
  await more.click();
  await expect(more).not.toBeInViewport();
  expect((await place.boundingBox())?.y).toBeCloseTo(y, -1);
});

test('lifting the finger after a long press selects nothing in the menu', async ({ page }) => {
  await openChat(page, (await createAccount(page)).userId);
  const texts = Array.from({ length: 14 }, (_, index) => `第${index + 1}条`);
  for (const text of texts) await say(page, text);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  // Some of these messages are above the menu, others behind its rows.
  for (const text of ['第5条', '第12条', '第13条', '第14条']) {
    await holdFinger(page, text);
    await page.waitForTimeout(300);
    await button(page, '取消').tap();
    await expect(button(page, '取消')).toBeHidden();
  }
  await holdFinger(page, '第5条');
  await button(page, '取消').dblclick();
  await expect(page.getByPlaceholder('输入消息')).not.toBeFocused(); // behind the double-tapped button
  for (const text of texts) await expect(findText(page, text)).toHaveCount(1);
});

test("the name in a chat's header appears at once and does not move", async ({ page }) => {
  await openChat(page, '20011');
  await page.goto('/mini-phone/apps/minichat');
  const release = await delayRequest(page, '**/chat/getSessionInfo*');
  const row = button(page, /^Chat with/);
  const name = (await row.getAttribute('aria-label'))?.replace('Chat with ', '') ?? '';
  await row.click();
  await page.waitForURL(/minichat\/chat\?/);
  const header = findText(page, name).filter({ visible: true });
  await expect(header).toHaveCount(1);
  const place = await header.boundingBox();
  await release();
  await expect(page.getByText(/亲密度/)).toBeVisible();
  expect(await header.boundingBox()).toEqual(place);
});

test('a reopened chat shows its stored messages until the server sends the current ones', async ({
  page,
  browser,
}) => {
  const other = await browser.newPage();
  const [mine, theirs] = [await createAccount(page), await createAccount(page)];
  await openChat(page, theirs.userId, mine.phone);
  await other.goto(page.url().replace(theirs.userId, mine.userId));
  await signIn(other, theirs.phone);
  await say(other, '别看这句');
  await say(other, '看这句');
  await expect(findText(page, '看这句')).toBeVisible();

  await page.goBack();
  await chooseForMessage(other, '别看这句', '撤回');
  await expect(other.getByText('重新编辑')).toBeVisible();
  let hasRead = false;
  await page.route('**/chat/markSessionRead*', (route) => {
    hasRead = true;
    return route.continue();
  });
  const release = await delayRequest(page, '**/chat/getMessages*');
  await page.goForward();
  await expect(findText(page, '别看这句')).toBeVisible();
  expect(hasRead).toBe(false);
  await release();
  await expect(findText(page, '对方撤回了一条消息')).toBeVisible();
  await expect(findText(page, '别看这句')).toHaveCount(0);
  await expect(findText(page, '看这句')).toBeVisible();
  await expect.poll(() => hasRead).toBe(true);
});
