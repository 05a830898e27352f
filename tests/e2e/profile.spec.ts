import { expect } from '@playwright/test';
import { button, closeToast, tapAndUncover } from './controls';
import { test } from './flow';
import { signIn } from './signIn';

/** The page of 方阿婆, a published character. */
const PROFILE = '/user-profile?userId=20023';

test('a guest can sign in to add a friend, chat and remove the friend', async ({ page }) => {
  await page.goto(PROFILE);
  await button(page, '朋友圈').first().click();
  await expect(page.getByText('你需要添加好友后才能查看TA的朋友圈')).toBeVisible();
  await button(page, '添加到通讯录').dblclick();
  await signIn(page);
  await expect(page).toHaveURL(/minichat\/chat\?sessionId=/);

  await page.goBack();
  await expect(page).toHaveURL(new RegExp(PROFILE.replace('?', '\\?')));
  await button(page, '发消息').dblclick();
  await expect(page).toHaveURL(/minichat\/chat\?sessionId=/);
  await page.goBack();
  await expect(page).toHaveURL(new RegExp(PROFILE.replace('?', '\\?')));

  await button(page, '更多操作').click();
  await tapAndUncover(page, button(page, '关闭菜单'), button(page, '朋友圈').first());
  await expect(page).toHaveURL(new RegExp(PROFILE.replace('?', '\\?')));

  const deleteFriend = async () => {
    await button(page, '更多操作').click();
    await page.getByRole('menuitem', { name: '删除朋友' }).click();
    await button(page, '删除').click();
  };
  const refusal = { success: false, error: '稍后再试' };
  await page.route('**/deleteFriend', (route) => route.fulfill({ json: refusal }), { times: 1 });
  await deleteFriend();
  await expect(page.getByText('删除失败：稍后再试')).toBeVisible();
  await closeToast(page);
  await deleteFriend();
  await expect(page).toHaveURL(/\/discovery$/);
  await page.goto(PROFILE);
  await expect(button(page, '添加到通讯录')).toBeVisible();
});
