import { expect, type Page } from '@playwright/test';
import { button, chooseForMessage, field } from './controls';
import { advanceUntil, planFault, test } from './flow';
import { openWork } from './openWork';
import { signIn } from './signIn';
import { loudness, trackSounds } from './sounds';

const LINE_FIELD = '你想说的台词对白';
const DIRECTION_FIELD = '自定义剧情走向（请直接用角色名）';
const POLL_MS = 5000;

const findText = (page: Page, text: string | RegExp) =>
  page.getByTestId('chat-list').getByText(text, { exact: true });
const failures = (page: Page) => findText(page, '没有发出去，长按可以重新发送');
const sessionIdOf = (page: Page) => new URL(page.url()).searchParams.get('sessionId');

/** Enters a story as a new user and completes the tour. Returns the phone number. */
async function enterStory(page: Page, name: string, lastCard?: string): Promise<string> {
  test.slow(); // a story has many turns
  await page.clock.install();
  await openWork(page, name);
  await button(page, '进入剧本').click();
  const phone = await signIn(page);
  await expect(page).toHaveURL(/\/skit\?sessionId=/);
  await button(page, '请点这里打开「设置」').click();
  const next = button(page, '知道了');
  for (const card of [
    '在这里可以改「内容尺度」等配置',
    '点这里可开启「自动语音播放」',
    '点这里切换模式，比如控制剧情走向',
    ...(lastCard ? [lastCard] : []),
  ]) {
    await expect(page.getByText(card)).toBeVisible();
    await page.clock.fastForward(1000); // a new card ignores taps at first
    await next.click();
  }
  await expect(next).toBeHidden();
  return phone;
}

const waitForReply = (page: Page) =>
  advanceUntil(page, POLL_MS, (soon) => expect(button(page, '继续')).toBeEnabled(soon));

async function say(page: Page, text: string, fieldName = LINE_FIELD): Promise<void> {
  await field(page, fieldName).fill(text);
  await button(page, '发送消息').click();
  await expect(field(page, fieldName)).toHaveValue('');
  await waitForReply(page);
}

async function runAction(page: Page, action: string): Promise<void> {
  await button(page, action).click();
  await expect(button(page, '继续')).toBeDisabled();
  await waitForReply(page);
}

test('a story continues for twenty turns and reopens where its player has left it', async ({
  page,
}) => {
  await enterStory(page, '合租公约');
  await say(page, '大家好，我是新来的。');
  await expect(findText(page, '大家好，我是新来的。')).toHaveCount(1);
  await expect(findText(page, /^第一章/)).toBeVisible();

  await button(page, '灵感').click();
  const choices = page.getByRole('menuitem');
  await expect(choices).toHaveCount(3);
  const [offered = ''] = await choices.allTextContents();
  await button(page, '换一批选项').click();
  await expect(choices.first()).not.toHaveText(offered);
  const choice = (await choices.first().textContent()) ?? '';
  await choices.first().click();
  await waitForReply(page);
  await expect(findText(page, choice)).toHaveCount(1);

  await page.getByLabel('当前对话，点击切换为走向').click();
  await say(page, '突然停电了', DIRECTION_FIELD);
  await expect(findText(page, '突然停电了。')).toHaveCount(1);
  await page.getByLabel('当前走向，点击切换为对话').click();

  await runAction(page, '继续');
  await runAction(page, '重说');
  for (let turn = 6; turn <= 20; turn++) {
    if (turn % 3 === 0) await runAction(page, '继续');
    else await say(page, `第${turn}句`);
  }
  await expect(findText(page, '第20句')).toHaveCount(1);

  await page.getByRole('button', { name: '返回' }).click();
  await button(page, '进入剧本').click();
  await expect(findText(page, '第20句')).toBeInViewport();
});

test('a solo story continues for ten turns, and a reload loses neither turns nor typed text', async ({
  page,
}) => {
  await enterStory(page, '团子', '想纯聊天模式？');
  await expect(findText(page, '团子')).not.toHaveCount(0); // the speaker's name in the opening
  await say(page, '你喜欢什么？');
  await expect(findText(page, '太阳，罐头，纸箱。人类排第四。恭喜。')).toHaveCount(1);

  await page.getByLabel('当前对话，点击切换为走向').click();
  await say(page, '把椅子搬到窗边', DIRECTION_FIELD);
  await expect(findText(page, '你把椅子搬到窗边。')).toHaveCount(1);
  await page.getByLabel('当前走向，点击切换为对话').click();

  await button(page, '灵感').click();
  await page.setViewportSize({ width: 360, height: 440 }); // the space above an open keyboard
  await expect(button(page, '生图').last()).toBeInViewport(); // below the end of the story
  await field(page, LINE_FIELD).fill('一\n二\n三\n四');
  await expect(button(page, '发送消息')).toBeInViewport({ ratio: 1 });
  await field(page, LINE_FIELD).fill('');
  await page.setViewportSize({ width: 390, height: 844 });
  const choice = page.getByRole('menuitem').first();
  const chosen = (await choice.textContent()) ?? '';
  await choice.click();
  await waitForReply(page);
  await expect(findText(page, chosen)).toHaveCount(1);

  await runAction(page, '继续');
  await runAction(page, '重说');
  await button(page, '设置').first().click();
  await page.getByRole('button', { name: /超长$/ }).click();
  await page.clock.fastForward(1000); // taps right after opening are ignored
  await button(page, '关闭设置').click({ position: { x: 20, y: 400 } });
  for (let turn = 6; turn <= 10; turn++) {
    if (turn % 2 === 1) await runAction(page, '继续');
    else await say(page, `第${turn}句`);
  }
  await field(page, LINE_FIELD).fill('写到一半');
  await page.reload();
  await expect(field(page, LINE_FIELD)).toHaveValue('写到一半');
  await expect(findText(page, '第10句')).toBeInViewport();
  await expect(page.getByText(/等待回复超时/)).toBeHidden();
});

test('on a poor connection every turn appears once, and the player can always continue', async ({
  page,
}) => {
  const phone = await enterStory(page, '末班车不停这一站');
  let sent = 0;
  await page.route('**/chat/sendMessage', async (route) => {
    sent += 1;
    if (sent % 4 === 1) return route.fulfill({ json: { success: false, error: '服务器忙' } });
    const response = await route.fetch();
    if (sent % 4 === 2) return route.abort();
    return route.fulfill({ response });
  });
  let polled = 0;
  await page.route('**/chat/getMessages*', (route) => {
    polled += 1;
    return polled % 5 === 0 ? route.abort() : route.continue();
  });
  const texts = Array.from({ length: 20 }, (_, index) => `第${index + 1}句`);
  await page.request.post('/control/pages', { data: { sessionId: sessionIdOf(page), size: 100 } });
  for (const text of texts) {
    await field(page, LINE_FIELD).fill(text);
    await expect(async () => {
      await page.clock.fastForward(POLL_MS); // the next poll reports the restored energy
      const send = button(page, '发送消息');
      if (await send.isVisible()) await send.click({ timeout: 500 });
      await expect(field(page, LINE_FIELD)).toHaveValue('', { timeout: 500 });
    }).toPass();
    await waitForReply(page);
    if (text === '第7句') await page.reload();
    if (text === '第12句') {
      await page.request.post('/control/energy', { data: { phone, energy: 0 } });
      await page.clock.fastForward(POLL_MS);
      await page.request.post('/control/energy', { data: { phone, energy: 100 } });
    }
  }
  await page.unrouteAll({ behavior: 'wait' });
  await page.setViewportSize({ width: 390, height: 20_000 }); // draws all rows at once
  await page.reload();
  for (const text of texts) await expect(findText(page, text)).toHaveCount(1);
  await expect(failures(page)).toHaveCount(0);
});

test('resending a failed line with a long press shows it once and clears the input field', async ({
  page,
}) => {
  await enterStory(page, '合租公约');
  await planFault(page, { path: '/chat/sendMessage', error: '服务器忙' });
  const line = '有人在家吗？';
  await field(page, LINE_FIELD).fill(line);
  await button(page, '发送消息').click();
  await expect(failures(page)).toHaveCount(1);
  // The second click must not hit the title below the toast, which opens the work's page.
  await page.getByTestId('message-toast').getByRole('button', { name: '关闭' }).dblclick();
  await expect(field(page, LINE_FIELD)).toHaveValue(line);
  await chooseForMessage(page, line, '重新发送');
  await expect(field(page, LINE_FIELD)).toHaveValue('');
  await waitForReply(page);
  await expect(findText(page, line)).toHaveCount(1);
  await expect(failures(page)).toHaveCount(0);
});

test('a section is retold only once if the response is lost, and the later of two settings is kept', async ({
  page,
}) => {
  await enterStory(page, '合租公约');
  await say(page, '大家好，我是新来的。');
  const sections = findText(page, /^第一章/);
  await expect(sections).toHaveCount(1);
  await planFault(page, { path: '/skits/retell', loseResponse: true });
  await runAction(page, '重说');
  await expect(page.getByText(/重说失败/)).toBeHidden();
  await expect(findText(page, '大家好，我是新来的。')).toHaveCount(1);

  await button(page, '设置').first().click();
  const normal = page.getByRole('button', { name: /正常$/ });
  const path = '/users/updateUserHabit';
  await planFault(page, { path, delayMs: 2000 });
  const later = page.waitForResponse(
    (response) =>
      response.url().endsWith(path) && /normal/.test(response.request().postData() ?? ''),
  );
  await page.getByRole('button', { name: /秒出$/ }).click();
  await normal.click();
  await later;
  await page.reload();
  await button(page, '设置').first().click();
  await expect(normal).toHaveAttribute('aria-pressed', 'true');
});

test('the end of an instantly shown section stays visible when the keyboard opens', async ({
  page,
}) => {
  await enterStory(page, '合租公约');
  await button(page, '设置').first().click();
  await page.getByRole('button', { name: /秒出$/ }).click();
  await page.clock.fastForward(1000); // taps right after opening are ignored
  await button(page, '关闭设置').click({ position: { x: 20, y: 400 } });

  const openKeyboard = () => page.setViewportSize({ width: 390, height: 440 });
  await openKeyboard();
  await runAction(page, '继续');
  const end = button(page, '生图').last(); // the button below the section
  await expect(end).not.toBeInViewport(); // the section is shown from its beginning
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(end).toBeInViewport();
  await openKeyboard();
  await expect(end).toBeInViewport();
});

test("a section's image and video are generated only once, even if responses are lost", async ({
  page,
}) => {
  await enterStory(page, '暗房');
  const waitForOne = (name: string) =>
    advanceUntil(page, POLL_MS, (soon) => expect(button(page, name)).toHaveCount(1, soon));
  await waitForOne('生图'); // the button below the end of the prologue
  await button(page, '生图').last().click();
  await button(page, '确定生成').click();
  await waitForOne('查看图片');

  await page.route('**/skit-media/generate', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await button(page, '生视频').last().click();
  await waitForOne('播放视频');
  await page.reload();
  await waitForOne('播放视频');
  await expect(button(page, '查看图片')).toHaveCount(1);
});

test('new sections are read aloud until the player leaves the story', async ({ page }) => {
  await trackSounds(page);
  await enterStory(page, '合租公约');
  await button(page, '开启自动播报').click();
  await page.getByRole('dialog').getByText('继续', { exact: true }).click();
  await say(page, '大家好，我是新来的。');
  await expect.poll(() => loudness(page)).toBeGreaterThan(0.1);
  await page.getByRole('button', { name: '返回' }).click();
  // The whole speech would take about 30 seconds, with pauses of less than a second.
  await expect.poll(() => loudness(page, 2000), { timeout: 15_000 }).toBeLessThan(0.001);
});

test('with reduced motion, the opening and each section are shown from their beginning', async ({
  page,
}) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await enterStory(page, '合租公约');
  await page.setViewportSize({ width: 360, height: 440 });
  const reopen = async () => {
    await page.getByRole('button', { name: '返回' }).click();
    await button(page, '进入剧本').click();
  };
  await reopen();
  await expect(findText(page, /^你拖着箱子/)).toBeInViewport({ ratio: 1 });
  await runAction(page, '继续');
  await expect(findText(page, /^第一章/)).toBeInViewport({ ratio: 1 });
  await reopen();
  await expect(button(page, '生图').last()).toBeInViewport(); // below the end of the story
});

test('a story of 2000 messages opens at its end and loads older ones without jumping', async ({
  page,
}) => {
  await enterStory(page, '长安食肆');
  const data = { sessionId: sessionIdOf(page), count: 2000 };
  await page.request.post('/control/fill', { data });
  await say(page, '最后一句');
  await page.reload();
  await expect(findText(page, '最后一句')).toBeVisible();

  const more = button(page, '加载更早消息');
  const loadMore = async () => {
    await page.mouse.move(195, 400);
    await expect(async () => {
      await page.mouse.wheel(0, -10_000); // the list jumps back until it is laid out
      await expect(more).toBeInViewport({ timeout: 1000 });
    }).toPass();
    const oldest = findText(page, /^\d+\. /).first();
    const oldestText = (await oldest.isVisible()) ? await oldest.textContent() : null;
    const row = oldestText === null ? null : findText(page, oldestText);
    const y = (await row?.boundingBox())?.y;
    await more.click();
    await expect(more).not.toBeInViewport();
    if (row && y !== undefined) expect((await row.boundingBox())?.y).toBeCloseTo(y, -1);
  };
  for (let times = 0; times < 4; times++) await loadMore();
});
