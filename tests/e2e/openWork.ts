import { expect, type Page } from '@playwright/test';
import { button } from './controls';

/** Searches for a work on the discovery page and opens it. */
export async function openWork(page: Page, name: string, appUrl = '/'): Promise<void> {
  await page.goto(appUrl);
  await page.getByPlaceholder('搜索名称或简介').fill(name);
  await page.getByPlaceholder('搜索名称或简介').press('Enter');
  await button(page, `查看 ${name}`).click();
  await expect(page.getByRole('heading', { name })).toBeVisible();
}
