import { expect, type Page } from '@playwright/test';
import { button, closeToast, field, hold, swipeLeft } from './controls';
import { advanceUntil, delayRequest, planFault, test } from './flow';
import { createAccount, post, signIn } from './signIn';

const QUESTION = '今年适合换一份工作，还是留在原处？';
const MIND_STEP = '闭眼随背景音乐呼吸，感到平静后松开按钮。';
const MATTER_STEP = '闭眼随背景音乐默念你的问题，心念澄明后松开按钮。';
const TOSS_STEP = '屏住呼吸！按住按钮完成掷币。';

/** Asks a question and completes all steps before the coin toss. */
async function askAndCalmDown(page: Page, question = QUESTION) {
  await field(page, '想问的事').fill(question);
  await button(page, '开始占卜').click();
  await expect(page.getByText('《易经》成书三千多年')).toBeVisible();
  const ready = button(page, '我已准备好开始');
  await advanceUntil(page, 1000, (soon) => expect(ready).toBeEnabled(soon)); // after the countdown
  await ready.click();
  for (const step of [MIND_STEP, MATTER_STEP]) {
    await expect(button(page, step)).toBeInViewport({ ratio: 1 });
    await hold(page, step, 18);
  }
  await expect(page.getByText('掷币进度：0 / 6')).toBeVisible();
  await expect(button(page, TOSS_STEP)).toBeInViewport({ ratio: 1 });
}

/**
 * Tosses the coins six times and returns the names of the six resulting lines. Leaves the dialog
 * with the last result open.
 */
async function tossSixTimes(page: Page): Promise<string[]> {
  const lines: string[] = [];
  for (let toss = 1; toss <= 6; toss += 1) {
    await hold(page, TOSS_STEP, 5.5);
    const result = page.getByRole('dialog', { name: '本次掷币结果' });
    lines.push(await result.getByText(/^[老少][阴阳]/).innerText());
    if (toss < 6) {
      await button(page, `继续第 ${toss + 1} 次掷币`).click();
      await expect(result).toBeHidden();
    }
  }
  return lines;
}

test('a question gets a reading, and the same question gets the same lines again', async ({
  page,
}) => {
  test.slow(); // asks the question and tosses the coins twice
  await page.setViewportSize({ width: 360, height: 740 }); // the size of a small phone
  const { phone } = await createAccount(page);
  await page.clock.install();
  await page.goto('/divination-history');
  await signIn(page, phone);
  await expect(page.getByText('还没有占卜记录')).toBeVisible();
  await page.goto('/ask');
  await askAndCalmDown(page);
  const lines = await tossSixTimes(page);

  await planFault(page, {
    path: '/divinations/updateHexagramResultIds',
    error: '服务器很忙',
  });
  await button(page, '查看解读 ↗').click();
  await expect(page.getByText('保存卦象失败（服务器很忙），请重试。')).toBeVisible();
  await page.goBack(); // closes only the result
  await expect(page.getByRole('dialog', { name: '本次掷币结果' })).toBeHidden();
  await page.goBack();
  await expect(button(page, MATTER_STEP)).toBeVisible();
  await page.goForward();
  await planFault(page, { path: '/interpret/execTask', error: '服务器很忙' });
  // The session expires while the lines are being saved. Saving continues after the sign-in.
  await planFault(page, { path: '/divinations/updateHexagramResultIds', status: 401 });
  await button(page, '查看解读 ↗').click();
  await button(page, '用其他号码登录').click();
  await signIn(page, phone);

  await expect(page.getByText('完整卦象')).toBeVisible();
  await expect(button(page, 'Retry Interpreting')).toBeVisible();
  await closeToast(page);
  const releaseInterpretation = await delayRequest(page, '**/interpret/execTask');
  await button(page, 'Retry Interpreting').click();
  await button(page, '返回首页').click();
  await expect(page.getByText('请耐心等待解读完成～')).toBeVisible();
  await page.goBack();
  await expect(field(page, '想问的事')).toHaveValue(QUESTION);
  await page.goForward();
  await releaseInterpretation();
  await advanceUntil(page, 1000, (soon) => expect(page.getByText('行动建议')).toBeVisible(soon));
  await expect(page.getByText(`你问「${QUESTION}」`)).toBeVisible();

  await button(page, '返回首页').click();
  await askAndCalmDown(page, ' 今年适合换一份工作 还是留在原处');
  expect(await tossSixTimes(page)).toEqual(lines);
});

test('past questions can be searched and deleted', async ({ page }) => {
  const { phone, token } = await createAccount(page);
  for (const question of [QUESTION, '下个月去哪里旅行比较好？', '要不要和老朋友去旅行？']) {
    await post(page, token, '/divinations/create', { question });
  }
  await page.goto('/divination-history');
  await signIn(page, phone);
  await expect(page.getByText(QUESTION)).toBeVisible();
  const search = page.getByPlaceholder('搜索问题…');
  await search.fill(' 哪里 ');
  await search.press('Enter');
  await expect(page.getByText(QUESTION)).toBeHidden();

  const row = page.getByText('下个月去哪里旅行比较好？');
  await swipeLeft(page, row);
  await row.click(); // closes the row and doesn't open the question
  await swipeLeft(page, row);
  const remove = async () => {
    await button(page, '删除').click();
    const question = page.getByRole('dialog', { name: '删除占卜记录' });
    await question.getByRole('button', { name: '删除' }).click();
    await expect(question).toBeHidden();
  };
  await planFault(page, { path: '/divinations/delete', error: '现在不能删除' });
  await remove();
  await expect(page.getByText('现在不能删除')).toBeVisible();
  await expect(row).toBeVisible();
  await remove();
  await expect(page.getByText('没有找到结果')).toBeVisible();
  await search.fill('');
  await search.press('Enter');

  // The coins were never tossed for this question, so there is no reading.
  await page.getByText('要不要和老朋友去旅行？').click();
  await expect(page.getByText('本次占卜尚未完成')).toBeVisible();
  await button(page, '删除').click();
  await expect(page.getByText('已删除该占卜记录，可以重新提问')).toBeVisible();
  await expect(field(page, '想问的事')).toBeVisible();
  await button(page, '占卜记录').click();
  await expect(page.getByText(QUESTION)).toBeVisible();
  await expect(page.getByText(/旅行/)).toBeHidden();
});

test('a reading or deletion continues after sign-in if the session has expired', async ({
  page,
}) => {
  const { phone, token } = await createAccount(page);
  const ask = (question: string) => post(page, token, '/divinations/create', { question });
  const { divination_id } = await ask(QUESTION);
  await post(page, token, `/divinations/updateHexagramResultIds?divinationId=${divination_id}`, {
    primaryYaoValues: [7, 8, 9, 6, 7, 8],
  });
  await ask('下个月去哪里旅行比较好？');
  const signInAgain = async () => {
    await button(page, '用其他号码登录').click();
    await signIn(page, phone);
  };
  await page.clock.install();
  await page.goto('/divination-history');
  await signIn(page, phone);

  await planFault(page, { path: '/interpret/execTask', status: 401 });
  await page.getByText(QUESTION).click();
  await button(page, '去登录').click();
  await signInAgain();
  await advanceUntil(page, 1000, (soon) => expect(page.getByText('行动建议')).toBeVisible(soon));

  await page.goBack();
  await page.getByText('下个月去哪里旅行比较好？').click();
  await button(page, '继续占卜').click();
  await planFault(page, { path: '/divinations/delete', status: 401 });
  await button(page, '退出').click();
  await page
    .getByRole('dialog', { name: '退出占卜' })
    .getByRole('button', { name: '退出' })
    .click();
  await signInAgain();
  await expect(field(page, '想问的事')).toBeVisible();
  await button(page, '占卜记录').click();
  await expect(page.getByText(QUESTION)).toBeVisible();
  await expect(page.getByText(/旅行/)).toBeHidden();
});

test('a three-minute meditation earns energy exactly once, even if the response is lost', async ({
  page,
}) => {
  const { phone } = await createAccount(page);
  await page.clock.install();
  await page.goto('/meditation');
  const stone = /Hold\s*&\s*Meditate/;
  await button(page, stone).click();
  await signIn(page, phone);
  await hold(page, stone, 178);
  await expect(page.getByText(/must be at least 3 minutes/)).toBeVisible();

  await planFault(page, { path: '/meditations/complete', loseResponse: true });
  await hold(page, stone, 180);
  await expect(page.getByText('+10', { exact: true })).toBeVisible();
  await expect(button(page, stone)).toBeEnabled();

  await page.goto('/meditation-history');
  await expect(page.getByText('Meditation • +10 energy')).toHaveCount(1);
  await page.goto('/user-center');
  await expect(page.getByLabel('我的能量，查看记录').locator('../..')).toContainText('210');
  await page.getByLabel('我的能量，查看记录').click();
  await expect(page.getByText('正念发放')).toHaveCount(1);
});
