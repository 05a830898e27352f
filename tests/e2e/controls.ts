import { expect, type FileChooser, type Locator, type Page } from '@playwright/test';

export const button = (page: Page, name: string | RegExp): Locator =>
  page.getByRole('button', { name, exact: true });
export const field = (page: Page, name: string | RegExp): Locator =>
  page.getByRole('textbox', { name, exact: true });

/** Keeps a button pressed by the page's clock (`page.clock`), so that nobody waits. */
export async function hold(page: Page, name: string | RegExp, seconds: number): Promise<void> {
  await button(page, name).hover();
  await page.mouse.down();
  await page.clock.runFor(200); // a press begins with a small delay
  await page.clock.fastForward(seconds * 1000);
  await page.mouse.up();
}

/** Stops the page's clock, a minute ahead: it can't go back, and a busy page takes long to answer. */
export async function stopClock(page: Page): Promise<void> {
  await page.clock.install();
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 60_000));
}

/**
 * A double tap of which the second tap meets what the first one has uncovered: the page's clock stands
 * still in between, so that a busy machine is fast enough.
 */
export async function tapTwice(page: Page, first: Locator, uncovered: Locator): Promise<void> {
  await first.waitFor();
  await stopClock(page);
  await first.click();
  await uncovered.click({ force: true }); // whatever lies above it
  await page.clock.runFor(1000);
  await page.clock.resume();
}

/** Uncovers the page's head; a toast that goes by itself at this moment is no reason to wait. */
export const closeToast = (page: Page): Promise<void> =>
  page
    .getByTestId('message-toast')
    .getByRole('button', { name: '关闭' })
    .evaluateAll((crosses: HTMLElement[]) => {
      for (const cross of crosses) cross.click();
    });

/** A story that somebody enters for the first time begins once they have closed the tour. */
export async function closeTour(page: Page): Promise<void> {
  const tour = button(page, '请点这里打开「设置」');
  await tour.waitFor();
  await page.keyboard.press('Escape');
  await expect(tour).toBeHidden();
}

/** For what must not come of an answer that has just arrived: a look at once would be too early. */
export const expectNothing = (unwanted: Locator): Promise<void> =>
  expect(unwanted.waitFor({ timeout: 1000 })).rejects.toThrow('Timeout');

/** Pulls a list's row aside, which uncovers what can be done with it. */
export async function swipeLeft(page: Page, row: Locator): Promise<void> {
  await row.hover(); // waits until the list stands still
  const box = await row.boundingBox();
  if (!box) throw new Error('The row is not on the page');
  await page.mouse.move(300, box.y + 5);
  await page.mouse.down();
  await page.mouse.move(150, box.y + 5, { steps: 8 });
  await page.mouse.up();
}

/** A long press that ends once it has opened something: a busy page takes longer to notice it. */
export async function pressLong(pressed: Locator, opened: Locator): Promise<void> {
  const { mouse } = pressed.page();
  await pressed.hover();
  await mouse.down();
  await opened.waitFor();
  await mouse.up();
}

/** Opens a message's menu with a long press. */
export async function chooseForMessage(page: Page, text: string, option: string): Promise<void> {
  const message = page.getByTestId('chat-list').getByText(text, { exact: true });
  await pressLong(message, button(page, option));
  await button(page, option).click();
}

/** Gives a button the files that it asks for: the browser leaves the choice to a dialog of its own. */
export async function chooseFiles(
  page: Page,
  name: string,
  files: Parameters<FileChooser['setFiles']>[0],
): Promise<void> {
  const dialog = page.waitForEvent('filechooser');
  await button(page, name).click();
  await (await dialog).setFiles(files);
}
