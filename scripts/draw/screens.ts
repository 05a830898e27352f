import { writeFile } from 'node:fs/promises';
import { chromium, type Page } from '@playwright/test';
import { listen } from '../../local-server/listen';
import { createWorld } from '../../local-server/world';
import { findChromium } from '../chromium';
import { Studio, type View } from './studio';

const [WIDTH, HEIGHT, GAP] = [390, 844, 30];

const world = createWorld();

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/**
 * Runs the server's pending tasks at once, such as a character's reply, and gives the page time to
 * show the results.
 */
async function finishTasks(page: Page): Promise<void> {
  for (let second = 0; second < 6; second++) {
    world.agenda.finish();
    await page.waitForTimeout(1000);
  }
}

async function signIn(page: Page): Promise<void> {
  await page.goto('/phone-login');
  await page.getByRole('textbox', { name: '手机号' }).fill('13800000001');
  await page.getByRole('textbox', { name: '验证码' }).fill('1234');
  await press(page, '登录');
  await page.waitForURL('**/discovery');
}

async function openChat(page: Page, name: string): Promise<void> {
  await page.goto('/');
  await press(page, `查看 ${name}`);
  await page.waitForURL('**/work-overview?*');
  await page.goto(`/user-profile${new URL(page.url()).search}`);
  await press(page, '添加到通讯录');
  await page.getByPlaceholder('输入消息').waitFor();
}

async function chat(page: Page): Promise<void> {
  await openChat(page, '团子');
  for (const text of ['店长，今天有什么书推荐吗？', '给你带了小鱼干。']) {
    await page.getByPlaceholder('输入消息').fill(text);
    await press(page, '发送消息');
    await finishTasks(page);
  }
}

async function playStory(page: Page): Promise<void> {
  await page.goto('/');
  await press(page, '查看 合租公约');
  await press(page, '进入剧本');
  await press(page, '请点这里打开「设置」');
  for (let card = 0; card < 3; card++) {
    await page.waitForTimeout(1000); // a new card ignores taps at first
    await press(page, '知道了');
  }
  await page.getByText('认不认得这笔迹？').waitFor(); // the last words of the opening scene
}

async function readMoments(page: Page): Promise<void> {
  await openChat(page, '白荔');
  await finishTasks(page);
  await page.goto('/user-moments');
}

/** Creates the README's picture, which shows four pages of the last web build side by side. */
async function drawScreens(): Promise<void> {
  const browser = await chromium.launch({ executablePath: findChromium() });
  const page = await browser.newPage({
    baseURL: await listen(0, 'dist', world),
    viewport: { width: WIDTH, height: HEIGHT },
    deviceScaleFactor: 2,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    hasTouch: true,
  });
  const screens: string[] = [];
  for (const open of [signIn, chat, playStory, readMoments]) {
    await open(page);
    await finishTasks(page);
    const url = `data:image/png;base64,${(await page.screenshot()).toString('base64')}`;
    const box = `x="${screens.length * (WIDTH + GAP) + 1}" y="1" width="${WIDTH}" height="${HEIGHT}"`;
    screens.push(
      `<image ${box} href="${url}" clip-path="inset(0 round 32px)"/><rect ${box} rx="32" fill="none" stroke="#c8c8d0"/>`,
    );
  }
  await browser.close();

  const studio = await Studio.open();
  const width = screens.length * (WIDTH + GAP) - GAP + 2;
  const view: View = [0, 0, width, HEIGHT + 2];
  const picture = await studio.picture(screens.join(''), { view, width: 2000 });
  await writeFile('docs/screens.webp', picture);
  await studio.close();
}

drawScreens()
  .catch((error) => {
    console.error(error);
    process.exitCode = 1;
  })
  .finally(() => process.exit()); // otherwise the local server keeps running
