import { expect, type Page } from '@playwright/test';
import { AI_VENDOR_FACING_USER_MESSAGES, type AiVendorIssue } from '@/shared/ai/vendor-issues';
import { button, chooseFiles, closeToast, field, tapAndUncover } from './controls';
import { delayRequest, finish, planFault, test } from './flow';
import { signIn } from './signIn';

const PICTURES = 'local-server/pictures';
const choice = (page: Page, number: number) =>
  page.getByRole('checkbox', { name: `选择第 ${number} 项`, exact: true });

async function openPhotos(page: Page) {
  await button(page, '打开工具栏').click();
  await button(page, '照片').click();
}

/** Returns the aspect ratios of the uploaded images on the page, which tell the images apart. */
const proportions = (page: Page) =>
  page
    .locator('img[src*="/uploads/"]')
    .evaluateAll((pictures: HTMLImageElement[]) =>
      pictures.map(({ naturalWidth, naturalHeight }) => (naturalWidth / naturalHeight).toFixed(2)),
    );

test('images and a link are sent in the chosen order, even after a failed upload', async ({
  page,
}) => {
  await page.goto('/user-profile?userId=1003');
  await button(page, '添加到通讯录').click();
  await signIn(page);
  const input = page.getByPlaceholder('输入消息');
  await input.fill('看看这些');

  await openPhotos(page);
  await chooseFiles(page, '选择图片', [
    `${PICTURES}/works/xu-nian.webp`,
    `${PICTURES}/cast/he-ling.webp`,
    `${PICTURES}/imagined/background/xie-wujiu.webm`, // not an image, so it is ignored
  ]);
  const refusal = { path: '/users/uploadChatImageByFile', error: '存储空间已满' };
  await planFault(page, refusal);
  await button(page, '发送(2)').click();
  await expect(page.getByText('存储空间已满')).toBeVisible();
  await closeToast(page);
  await expect(input).toHaveValue('看看这些');

  await openPhotos(page);
  await choice(page, 1).click();
  await choice(page, 2).click();
  await page.getByRole('tab', { name: '媒体链接' }).click();
  await field(page, '媒体链接').fill(new URL('/cdn/scenes/xu-nian.webp', page.url()).href);
  await button(page, '添加').click();
  await page.getByRole('tab', { name: '本机媒体' }).click();
  await choice(page, 1).click(); // these two taps move the first image to the end
  await choice(page, 1).click();
  await chooseFiles(page, '选择图片', `${PICTURES}/works/luo.webp`);
  await expect(page.getByText('最多选择 3 个媒体')).toBeVisible();
  await button(page, '预览第 1 项').click();
  for (const number of [2, 3]) await button(page, `查看第 ${number} 项`).click();
  await expect(page.getByRole('img', { name: '图片 3/3' })).toBeInViewport({ ratio: 1 });
  await page.getByRole('dialog').getByRole('button', { name: '返回' }).click();
  await button(page, '发送(3)').click();

  const chosenOrder = ['0.56', '1.00', '0.75'];
  await expect.poll(() => proportions(page)).toEqual(chosenOrder);
  await button(page, '发送消息').click();
  await expect(input).toHaveValue('');
  await expect.poll(() => proportions(page)).toEqual(chosenOrder);

  await openPhotos(page);
  for (const number of [1, 2]) await choice(page, number).click();
  await button(page, '发送(2)').click();
  const crosses = button(page, '移除媒体');
  await tapAndUncover(page, crosses.first(), crosses.first());
  await expect(crosses).toHaveCount(1);
});

async function describePortrait(page: Page, description: string) {
  await page.goto('/creation-portrait');
  await signIn(page);
  await field(page, '形象描述').fill(description);
}

async function startGeneration(page: Page) {
  const request = page.waitForRequest('**/creation-media/generateImage');
  await button(page, '生成立绘').click();
  await request;
}

test('a generated portrait is cropped to an avatar and kept in the library', async ({ page }) => {
  await describePortrait(page, '守灯塔的人');
  await button(page, 'AI 扩写').click();
  await expect(field(page, '形象描述')).toHaveValue(/^守灯塔的人。.{20}/);
  await startGeneration(page);
  await finish(page);

  await expect(page).toHaveURL('/creation-avatar-crop');
  const picture = page.locator('img[src^="blob:"]');
  const box = async () => (await picture.boundingBox()) ?? { y: 0, width: 0 };
  await expect(picture).toBeVisible();
  const { y, width } = await box();
  const expectZoom = (zoom: number) =>
    expect.poll(async () => (await box()).width / width).toBeCloseTo(zoom, 1);
  await page.mouse.dblclick(195, 400);
  await expectZoom(2);
  await button(page, '放大').click();
  await expectZoom(2.5);
  await button(page, '撤销').click();
  await expectZoom(1);
  for (const _ of ['first', 'second']) {
    await page.mouse.move(195, 400);
    await page.mouse.down();
    await page.mouse.move(195, 350, { steps: 4 });
    await page.mouse.up();
  }
  await expect.poll(async () => (await box()).y).toBeLessThan(y - 20);
  await expectZoom(1); // two quick drags aren't a double tap

  const upload = page.waitForResponse('**/users/uploadCreationDraftImageByFile');
  await button(page, '完成').click();
  const [{ media_url }] = (await (await upload).json()).data;
  const avatar = await page.evaluate(async (address) => {
    const { width, height } = await createImageBitmap(await (await fetch(address)).blob());
    return { width, height };
  }, `/cdn/${media_url}`);
  expect(avatar).toEqual({ width: 1920, height: 1920 });
  await expect(page).toHaveURL('/creation-portrait');

  await page.goto('/creation-asset-library');
  await tapAndUncover(page, button(page, '选择素材 守灯塔的人'), button(page, '使用此资源'));
  await expect(page).toHaveURL('/creation-asset-library');
  await button(page, '使用此资源').click();
  await expect(page).toHaveURL('/creation-avatar-crop');
  await page.goBack();
  await button(page, '删除该资源').click();
  await button(page, '删除').click();
  await expect(page.getByText('该分类暂无素材')).toBeVisible();
});

test('when an image is refused, the page shows the full reason and keeps the description', async ({
  page,
}) => {
  await describePortrait(page, '守灯塔的人');
  const refuseWith = (issue: AiVendorIssue) =>
    page.request.post('/control/drawing-issue', { data: issue });
  const issues: [AiVendorIssue, keyof typeof AI_VENDOR_FACING_USER_MESSAGES][] = [
    [{ finishReason: 'content_filter' }, 'content_policy'],
    [{ message: 'The input image may contain real person' }, 'content_policy_privacy'],
    [{ httpStatus: 429 }, 'rate_limit'],
    [{ errorCode: 'ModelNotOpen' }, 'model_unavailable'],
    [{ errorCode: 'Arrearage', message: 'Overdue balance' }, 'provider_account'],
    [{ message: 'Invalid audio duration' }, 'reference_audio_duration'],
  ];
  for (const [issue, kind] of issues) {
    await refuseWith(issue);
    await startGeneration(page);
    await finish(page);
    const reason = page.getByText(AI_VENDOR_FACING_USER_MESSAGES[kind], { exact: true });
    await expect(reason).toBeInViewport({ ratio: 1 });
    await expect(field(page, '形象描述')).toHaveValue('守灯塔的人');
  }
  await page.request.delete('/control/drawing-issue');
  await startGeneration(page);
  await finish(page);
  await expect(page).toHaveURL('/creation-avatar-crop');
});

test('a task that finishes after the user has left its page does not navigate', async ({
  page,
}) => {
  await describePortrait(page, '守灯塔的人');
  const releaseImage = await delayRequest(page, '**/creation-media/generateImage');
  await startGeneration(page);
  await button(page, '返回').click();
  await expect(page).toHaveURL('/discovery');
  await releaseImage();
  await expect(page.getByText('图片已生成，可在资源库中找到')).toBeVisible();
  await expect(page).toHaveURL('/discovery');

  await page.goto('/creation-asset-library');
  await button(page, '选择素材 守灯塔的人').click();
  await button(page, '使用此资源').click();
  await expect(page.locator('img[src^="blob:"]')).toBeVisible();
  const path = '**/users/uploadCreationDraftImageByFile';
  const releaseUpload = await delayRequest(page, path);
  const sent = page.waitForRequest(path);
  await button(page, '完成').click();
  await sent;
  await expect(page.getByText('裁剪头像中…')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('裁剪头像中…')).toBeHidden();
  await releaseUpload();
  await page.waitForTimeout(500);
  await expect(page).toHaveURL('/creation-asset-library');
  await expect(button(page, '使用此资源')).toBeVisible();
});
