import { expect } from '@playwright/test';
import { button, field } from './controls';

import { delayRequest, test } from './flow';
import { createAccount, newPhone, post, signIn, withSpaces } from './signIn';

test('a new number signs in with a code and returns to the requested page', async ({ page }) => {
  const phone = newPhone();
  await page.goto('/notifications');
  await expect(page.getByText('您需要登录后才能继续')).toBeVisible();
  await expect(button(page, '登录')).toBeDisabled();

  await field(page, '手机号').fill(phone.slice(0, 7));
  await button(page, '获取验证码').click();
  await expect(page.getByText('请输入正确的手机号')).toBeVisible();
  await field(page, '手机号').fill(phone);
  await button(page, '获取验证码').click();
  await expect(page.getByText('验证码已发送，请查收短信')).toBeVisible();
  await expect(button(page, '获取验证码')).toBeHidden();

  await field(page, '验证码').fill('4321');
  await button(page, '登录').click();
  await expect(page.getByText('验证码错误，请重新输入')).toBeVisible();
  await expect(page.getByText(withSpaces(phone))).toBeVisible();
  await field(page, '验证码').fill('1234');
  await button(page, '登录').dblclick();

  await page.getByText('设置登录密码').waitFor();
  await button(page, '稍后再说').dblclick();
  await expect(page).toHaveURL(/\/notifications$/);
  await page.reload();
  await expect(page).toHaveURL(/\/notifications$/);
});

test('the password set after the first sign-in works on another device', async ({
  page,
  browser,
}) => {
  const phone = newPhone();
  await page.goto('/phone-login');
  await field(page, '手机号').fill(phone);
  await field(page, '验证码').fill('1234');
  await button(page, '登录').click();
  await field(page, '密码').fill('secret-1');
  await page.keyboard.press('Enter');
  await page.keyboard.type('secret-2');
  await page.keyboard.press('Enter');
  await expect(page.getByText('两次输入的密码不一致')).toBeVisible();
  await field(page, '确认密码').fill('secret-1');
  await button(page, '完成').click();
  await expect(page).toHaveURL(/\/discovery$/);

  const other = await browser.newPage();
  await other.goto('/phone-login');
  await field(other, '手机号').fill(phone);
  await button(other, '用密码登录').click();
  await field(other, '密码').fill('secret-2');
  await button(other, '登录').click();
  await expect(other.getByText('账号或密码错误')).toBeVisible();
  await field(other, '密码').fill('secret-1');
  await button(other, '登录').click();
  await expect(other).toHaveURL(/\/discovery$/);
});

test('a forgotten password can be reset by e-mail on the way to a chat', async ({ page }) => {
  const { phone, token } = await createAccount(page);
  const email = `${phone}@lumo.example`;
  await post(page, token, '/users/bindEmail', { email, verificationCode: '1234' });
  await page.goto('/user-profile?userId=20016');
  await button(page, '添加到通讯录').click();
  await button(page, '其他登录方式').click();
  await button(page, '通过邮箱登录').click();
  await button(page, '找回密码').dblclick();
  await button(page, '返回').click();
  await button(page, '找回密码').click();
  await field(page, '邮箱').fill(email);
  await button(page, '发送验证码').click();
  await expect(page.getByText(`(${email})`)).toBeVisible();
  await field(page, '新密码').fill('brand-new');
  await field(page, '确认密码').fill('brand-new');
  await field(page, '验证码').fill('1234');
  await page.keyboard.press('Enter');
  await expect(page.getByText('密码重置成功可登录')).toBeVisible();

  await field(page, '账号').fill(` ${email}`);
  await field(page, '密码').fill('brand-new');
  await button(page, '登录').click();
  await page.getByPlaceholder('输入消息').waitFor();
});

test('after signing in, "back" skips all sign-in pages that were opened', async ({ page }) => {
  await page.goto('/');
  await page.goto('/notifications');
  await button(page, '其他登录方式').click();
  await button(page, '通过邮箱登录').click();
  await button(page, '其他登录方式').click();
  await button(page, '通过手机号登录').click();
  await signIn(page);
  await expect(page).toHaveURL('/notifications');
  await page.goBack();
  await expect(page).toHaveURL('/discovery');
});

test('"back" on the password page after sign-in skips the sign-in page', async ({ page }) => {
  await page.goto('/');
  await button(page, '消息').click();
  await signIn(page, newPhone());
  await expect(page).toHaveURL('/set-password');
  await page.goBack();
  await expect(page).toHaveURL('/discovery');
});

test('closing the sign-in page cancels a pending sign-in', async ({ page }) => {
  await page.goto('/phone-login');
  const release = await delayRequest(page, '**/auth/phoneLogin');
  await field(page, '手机号').fill(newPhone());
  await field(page, '验证码').fill('1234');
  await button(page, '登录').click();
  await button(page, '关闭').first().click();
  await expect(page).toHaveURL(/\/discovery$/);

  await release();
  await page.getByText('消息').click();
  await expect(page.getByText('您需要登录后才能继续')).toBeVisible();
});
