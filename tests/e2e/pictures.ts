import type { Page } from '@playwright/test';
import { button } from './controls';

/** Fills the open picker's library, which a browser leaves to its own file dialog; they are chosen. */
export async function addPictures(page: Page, ...files: string[]): Promise<void> {
  const dialog = page.waitForEvent('filechooser');
  await button(page, '选择图片').click();
  await (await dialog).setFiles(files);
}
