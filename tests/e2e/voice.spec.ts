import { expect, type Page } from '@playwright/test';
import type { VoiceMaterial } from '@/shared/speech/voice-material';
import { findChromium } from '../../scripts/chromium';
import {
  button,
  chooseFiles,
  closeToast,
  expectNeverVisible,
  field,
  tapAndUncover,
} from './controls';
import { delayRequest, planFault, test } from './flow';
import { signIn } from './signIn';
import { isMicrophoneOn, loudness, playing, trackSounds } from './sounds';

test.use({
  permissions: ['microphone'],
  launchOptions: {
    executablePath: findChromium(),
    // A fake microphone that beeps, without a permission dialog.
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
});

const QUIET = 0.001;
const LOUD = 0.1;

/** Opens the voices page and returns the official voices that it loads first. */
async function openVoices(page: Page): Promise<VoiceMaterial[]> {
  await trackSounds(page);
  await page.goto('/voice-material-create');
  const list = page.waitForResponse('**/voice-materials/getList?*source=official*');
  await signIn(page);
  return (await (await list).json()).data.items;
}

const expectSpeech = (page: Page) => expect.poll(() => loudness(page)).toBeGreaterThan(LOUD);
const expectSilence = (page: Page) => expect.poll(() => loudness(page)).toBeLessThan(QUIET);

test('voices can be filtered and searched, and only the demo tapped last keeps playing', async ({
  page,
}) => {
  const voices = await openVoices(page);
  const tapped = voices.slice(0, 5);
  for (const { display_name } of tapped) await button(page, `播放${display_name} Demo`).click();
  const last = tapped.at(-1);
  await expect(button(page, `停止${last?.display_name} Demo`)).toBeVisible();
  await expect
    .poll(() => playing(page))
    .toEqual([expect.stringContaining(last?.demo_audio_url ?? '-')]);
  await expect(button(page, /^停止/)).toHaveCount(1);

  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(page.getByText('零号', { exact: true })).toBeVisible({ timeout: 500 });
  }).toPass(); // this voice is on the second page

  await page.mouse.wheel(0, -10_000);
  await button(page, '女').click();
  await button(page, '全部年龄').click();
  await page.getByRole('menuitem', { name: '中老年' }).click();
  await expect(page.getByText('太奶奶', { exact: true })).toBeVisible();
  await expect(page.getByText('老船长', { exact: true })).toBeHidden();
  await field(page, '搜索音色名称或标签').fill(' 讲故事 ');
  await expect(page.getByText('太奶奶', { exact: true })).toBeHidden();
  await expect(page.getByText('桂婆婆', { exact: true })).toBeVisible();
  await field(page, '搜索音色名称或标签').fill('没有这种声音');
  await expect(page.getByText('没有找到结果')).toBeVisible();
});

test('a voice preview is silent after a stop, a failure or leaving the page', async ({ page }) => {
  const [above, voice] = await openVoices(page);
  const add = (name = '') => button(page, `添加${name}`);
  await tapAndUncover(page, add(voice?.display_name), add(above?.display_name));
  await expect(button(page, `移除${voice?.display_name}`)).toBeVisible();
  await button(page, '点击试听').click();
  await expectSpeech(page);
  await button(page, '停止试听').click();
  await expectSilence(page);

  const refusal = { path: '/speech/synthesize-stream', error: '这个音色正在维护' };
  await planFault(page, refusal);
  await button(page, '点击试听').click();
  await expect(page.getByText('试听失败：这个音色正在维护')).toBeVisible();
  await closeToast(page);
  await expectSilence(page);

  await button(page, '点击试听').click();
  await expectSpeech(page);
  await button(page, '返回').click();
  await expect(page).not.toHaveURL('/voice-material-create');
  await expectSilence(page);
});

async function openCloning(page: Page) {
  await page.getByRole('tab', { name: '我的素材' }).click();
  await button(page, '复刻音色').click();
  await expect(button(page, '长按开始录制')).toBeVisible();
}

/** Presses the record button without releasing it. */
async function holdRecording(page: Page) {
  await button(page, '长按开始录制').hover();
  await page.mouse.down();
  await expect(button(page, /^录制中/)).toBeVisible();
}

test('a voice can be cloned from a recording, played, renamed and deleted', async ({ page }) => {
  await openVoices(page);
  await openCloning(page);
  await holdRecording(page);
  expect(await isMicrophoneOn(page)).toBe(true);
  await page.mouse.move(100, 300, { steps: 5 }); // simulates a drifting thumb
  await expect(button(page, /^录制中 [1-5]\ds/)).toBeVisible();
  await page.mouse.up();
  await expect(page.getByText('音色创建成功')).toBeVisible();
  expect(await isMicrophoneOn(page)).toBe(false);

  await expect(button(page, '复刻音色1已添加')).toBeVisible();
  await button(page, '点击试听').click();
  await expectSpeech(page);
  await button(page, '停止试听').click();

  await button(page, '复刻音色1更多操作').click();
  await page.getByText('重命名', { exact: true }).click();
  await field(page, '音色名称').fill(' 蜂鸣器 ');
  await button(page, '确定').click();
  await expect(button(page, '移除蜂鸣器')).toBeVisible();
  await button(page, '蜂鸣器更多操作').click();
  await page.getByText('删除', { exact: true }).click();
  await expect(page.getByText('确定永久删除“蜂鸣器”吗？此操作无法撤销。')).toBeVisible();
  await button(page, '删除').click();
  await expect(page.getByText('暂无我的素材')).toBeVisible();
  await expect(button(page, '点击试听')).toBeHidden();
});

test('cloning from a file works after a failed upload and continues if the sheet is closed', async ({
  page,
}) => {
  const [voice] = await openVoices(page);
  await openCloning(page);
  const demo = await page.request.get(`/cdn/${voice?.demo_audio_url}`);
  const file = { name: 'voice.wav', mimeType: 'audio/wav', buffer: await demo.body() };
  const choose = () => chooseFiles(page, '音频文件', file);
  const refusal = { path: '/voice-materials/uploadSampleFile', error: '存储空间已满' };
  await planFault(page, refusal);
  await choose();
  await expect(page.getByText('复刻失败：存储空间已满')).toBeVisible();
  await choose();
  await expect(button(page, '复刻音色1已添加')).toBeVisible();

  await button(page, '复刻音色').click();
  const request = page.waitForRequest('**/voice-materials/clone');
  const releaseCloning = await delayRequest(page, '**/voice-materials/clone');
  await choose();
  await request;
  // The toast about the first voice also has a close button.
  const outsideToast = page.locator(':not([data-testid="message-toast"] *)');
  await button(page, '关闭').and(outsideToast).click();
  await releaseCloning();
  await expect(button(page, '添加复刻音色2')).toBeVisible();
  await expect(button(page, '复刻音色1已添加')).toBeVisible();
});

test('closing the sheet during a recording releases the microphone', async ({ page }) => {
  await openVoices(page);
  await openCloning(page);
  await holdRecording(page);
  expect(await isMicrophoneOn(page)).toBe(true);
  await page.keyboard.press('Escape');
  await expect(button(page, /^录制中/)).toBeHidden();
  await expect.poll(() => isMicrophoneOn(page)).toBe(false);
  await page.mouse.up();
  await expect(button(page, '复刻音色')).toBeVisible();
  await expectNeverVisible(page.getByText(/复刻失败/));
});
