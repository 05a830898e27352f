import type { Locator, Page } from '@playwright/test';

export const button = (page: Page, name: string | RegExp): Locator =>
  page.getByRole('button', { name, exact: true });
export const field = (page: Page, name: string | RegExp): Locator =>
  page.getByRole('textbox', { name, exact: true });

/** Pulls a list's row aside, which uncovers what can be done with it. */
export async function swipeLeft(page: Page, row: Locator): Promise<void> {
  const box = await row.boundingBox();
  if (!box) throw new Error('The row is not on the page');
  await page.mouse.move(300, box.y + 5);
  await page.mouse.down();
  await page.mouse.move(150, box.y + 5, { steps: 8 });
  await page.mouse.up();
}
