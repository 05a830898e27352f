import { expect, type Page } from '@playwright/test';
import { displayDate } from '@/shared/dates';
import { button, chooseFiles, closeToast, field, stopClock } from './controls';
import { forgetFaults, planFault, test } from './flow';
import { newPhone, signIn } from './signIn';

const choice = (page: Page, name: string) =>
  page.getByRole('radio', { name }).or(page.getByRole('checkbox', { name }));
const row = (page: Page, text: string | RegExp) =>
  page.getByRole('button').filter({ hasText: text });

/** Opens a page that requires sign-in and registers with a new phone number. Returns the number. */
async function openAsNewUser(page: Page, path: string): Promise<string> {
  await page.goto(path);
  const phone = await signIn(page, newPhone());
  await button(page, '稍后再说').click();
  await expect(page).toHaveURL(path);
  return phone;
}

test('the questionnaire asks for each missing detail exactly once', async ({ page }) => {
  await openAsNewUser(page, '/edit-profile');
  await page.goto('/interests');
  await choice(page, '爱情').click();
  await choice(page, '金钱').click();
  await button(page, '完成').click();

  await expect(page).toHaveURL('/birthday');
  await button(page, '下一步').dblclick();
  await expect(page).toHaveURL('/birth-time');
  await button(page, '暂不清楚出生时刻').click();
  await field(page, '出生地').fill(' 浙江杭州 ');
  await button(page, '下一步').click();
  await choice(page, '女').click();
  await button(page, '下一步').click();
  await field(page, '中文名').fill('小禾');
  await button(page, '下一步').click();
  await choice(page, '一言难尽').click();
  await planFault(page, { path: '/users/update', status: 500, times: 99 });
  await button(page, '下一步').click();
  const reloadButton = button(page, '重新加载');
  await expect(reloadButton).toBeVisible();
  await forgetFaults(page);
  await reloadButton.click();

  await expect(page).toHaveURL('/discovery');
  await page.goto('/edit-profile');
  for (const text of [
    '性别女',
    `阳历生日${Number(displayDate().slice(0, 4)) - 18}-`,
    '出生时刻未设置',
    '真实姓名小禾',
    '出生地浙江杭州',
    '关系状态一言难尽',
    '兴趣爱情、金钱',
  ]) {
    await expect(row(page, text)).toBeVisible();
  }
});

test('each field of the profile can be edited and keeps its value', async ({ page }) => {
  await openAsNewUser(page, '/edit-profile');

  const writeText = async (label: string, title: string, text: string) => {
    await row(page, label).click();
    await field(page, title).fill(text);
    await page.keyboard.press('Enter');
  };
  await writeText('昵称', '设置昵称', '长'.repeat(51));
  await expect(page.getByText('"Nickname" cannot be longer than 50 characters')).toBeVisible();
  // The refused text stays in the field, so that the user can correct it.
  await field(page, '设置昵称').fill(' 阿禾 ');
  await page.keyboard.press('Enter');
  await writeText('真实姓名', '设置真实姓名', '何小禾');
  await writeText('出生地', '设置出生地', '四川成都');

  await row(page, '性别').click();
  await button(page, '男').click();

  await row(page, '头像').click();
  await chooseFiles(page, '选择图片', 'assets/images/icon.png');
  await button(page, '完成(1)').click();
  await expect(page.getByText('头像已更新')).toBeVisible();

  const choose = async (label: string, options: string[]) => {
    await row(page, label).click();
    for (const option of options) await choice(page, option).click();
    await button(page, '确定').click();
    await expect(button(page, '确定')).toBeHidden();
  };
  await choose('关系状态', ['单身', '恋爱中']);
  await choose('兴趣', ['朋友', '事业']);

  const lastYear = Number(displayDate().slice(0, 4)) - 1;
  await row(page, '阳历生日').click();
  // Waits until the dialog accepts clicks. Otherwise, Playwright would react to a blocked click by
  // scrolling the date wheel, which then scrolls back.
  await button(page, '确定').click({ trial: true });
  await page.getByText(`${lastYear}年`).click();
  await expect(page.getByText(`${lastYear - 2}年`)).toBeVisible();
  await button(page, '确定').click();
  await row(page, '出生时刻').click();
  await button(page, '确定').click();
  await expect(row(page, /出生时刻\d\d:\d\d/)).toBeVisible();

  await page.reload();
  await expect(row(page, '头像').locator('img')).toBeVisible();
  for (const text of [
    '昵称阿禾',
    '性别男',
    `阳历生日${lastYear}-`,
    '真实姓名何小禾',
    '出生地四川成都',
    '关系状态恋爱中',
    '兴趣朋友、事业',
  ]) {
    await expect(row(page, text)).toBeVisible();
  }
});

test('a linked e-mail address can be used to sign in to the same account', async ({ page }) => {
  const phone = await openAsNewUser(page, '/account-setting');
  const email = `${phone}@lumo.example`;
  await row(page, '邮箱未设置').click();
  await expect(field(page, '邮箱')).toBeVisible();
  await page.goBack();
  await expect(field(page, '邮箱')).toBeHidden();
  await row(page, '邮箱未设置').click();
  await button(page, '获取验证码').click();
  await expect(page.getByText('邮箱格式无效')).toBeVisible();
  await field(page, '邮箱').fill(email);
  await page.goBack(); // typed text keeps the dialog open
  await button(page, '获取验证码').dblclick();
  await expect(page.getByText('验证码已发送，请查收邮箱')).toBeVisible();
  await field(page, '验证码').fill('4321');
  await page.keyboard.press('Enter');
  await expect(page.getByText('验证码错误，请重新输入')).toBeVisible();
  await field(page, '验证码').fill('1234');
  await button(page, '完成').dblclick();
  await expect(page.getByText('绑定成功，后续您也可以通过该邮箱登录啦')).toBeVisible();
  await expect(page.getByText(email)).toBeVisible();
  await expect(row(page, '邮箱')).toHaveCount(1); // the support address; a linked one isn't a button

  await button(page, '退出登录').dblclick();
  await expect(page).toHaveURL('/discovery');
  await page.goto('/login');
  await field(page, '账号').fill(email);
  await button(page, '用验证码登录').click();
  await field(page, '验证码').fill('1234');
  await button(page, '登录').click();
  await button(page, '稍后再说').click();
  await expect(page).toHaveURL('/discovery');
  await page.goto('/account-setting');
  await expect(page.getByText(phone, { exact: true })).toBeVisible();
});

test('an account can be deleted, and a refused deletion changes nothing', async ({ page }) => {
  const phone = await openAsNewUser(page, '/account-setting');
  const refusal = { success: false, error: '还有未完成的提现' };
  await page.route('**/api/users/delete', (route) => route.fulfill({ json: refusal }), {
    times: 1,
  });
  const remove = button(page, '删除账户');
  for (const outcome of [refusal.error, '账户已删除']) {
    await remove.waitFor();
    await stopClock(page); // otherwise the countdown could end before it is checked
    await remove.click();
    await expect(button(page, /^等待 \d 秒$/)).toBeDisabled();
    await page.clock.resume();
    await button(page, '删除').click();
    await expect(page.getByText(outcome)).toBeVisible();
    await closeToast(page);
  }
  await expect(page).toHaveURL('/discovery');

  await page.goto('/account-setting');
  await expect(page).toHaveURL('/phone-login');
  await signIn(page, phone); // the device has forgotten the number, so it is typed again
  await expect(page).toHaveURL('/set-password'); // a new account has no password yet
});
