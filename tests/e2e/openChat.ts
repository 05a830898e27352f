import type { Page } from '@playwright/test';
import { button } from './controls';
import { signIn } from './signIn';

/**
 * As a guest, adds a user or character as a friend and signs in, which opens the chat. Returns the
 * phone number.
 */
export async function openChat(page: Page, userId: string, givenPhone?: string): Promise<string> {
  await page.goto(`/user-profile?userId=${userId}`);
  await button(page, '添加到通讯录').click();
  const phone = await signIn(page, givenPhone);
  await page.waitForURL(/minichat\/chat\?/);
  await page.getByPlaceholder('输入消息').waitFor();
  return phone;
}
