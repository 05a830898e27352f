import type { Page } from '@playwright/test';
import { button } from './controls';
import { signIn } from './signIn';

/**
 * Opens the chat with a user or character from their profile. Returns the viewer's phone number.
 */
export async function openChat(page: Page, userId: string, number?: string): Promise<string> {
  await page.goto(`/user-profile?userId=${userId}`);
  await button(page, '添加到通讯录').click();
  const phone = await signIn(page, number);
  await page.waitForURL(/minichat\/chat\?/);
  await page.getByPlaceholder('输入消息').waitFor();
  return phone;
}
