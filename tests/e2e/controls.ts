import { expect, type FileChooser, type Locator, type Page } from '@playwright/test';

export const button = (page: Page, name: string | RegExp): Locator =>
  page.getByRole('button', { name, exact: true });
export const field = (page: Page, name: string | RegExp): Locator =>
  page.getByRole('textbox', { name, exact: true });

/**
 * Holds a button for the given time without a real wait, by advancing the page's clock
 * (`page.clock`).
 */
export async function hold(page: Page, name: string | RegExp, seconds: number): Promise<void> {
  await button(page, name).hover();
  // While something covers the button, `hover` tries to scroll it free. The second one waits until
  // the page no longer scrolls, because scrolling would end the hold.
  await button(page, name).hover();
  await page.mouse.down();
  await page.clock.runFor(200); // a press starts after a short delay
  await page.clock.fastForward(seconds * 1000);
  await page.mouse.up();
}

/** Stops the page's clock. `pauseAt` needs a future time, so the clock jumps ahead by a minute. */
export async function stopClock(page: Page): Promise<void> {
  await page.clock.install();
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 60_000));
}

/**
 * Simulates a double tap whose first tap uncovers another element, which the second tap hits. The
 * page's clock is stopped during both taps, so that a busy machine is fast enough.
 */
export async function tapAndUncover(page: Page, first: Locator, uncovered: Locator): Promise<void> {
  await first.waitFor();
  await stopClock(page);
  await first.click();
  // Forced, because something may cover the element. Tries again if the first tap has just hidden
  // the element that was found.
  await expect(() => uncovered.click({ force: true }), String(uncovered)).toPass();
  await page.clock.runFor(1000);
  await page.clock.resume();
}

/**
 * Closes the toast, if there is one. Otherwise, it could cover an element or be mistaken for a
 * later toast.
 */
export const closeToast = (page: Page): Promise<void> =>
  page
    .getByTestId('message-toast')
    .getByRole('button', { name: '关闭' })
    .evaluateAll((crosses: HTMLElement[]) => {
      for (const cross of crosses) cross.click();
    });

/** Closes the tour of the story page. The story's text appears only after that. */
export async function closeTour(page: Page): Promise<void> {
  const tour = button(page, '请点这里打开「设置」');
  await tour.waitFor();
  await page.keyboard.press('Escape');
  await expect(tour).toBeHidden();
}

/**
 * Expects that an element doesn't appear within a second. An immediate check would be too early.
 */
export const expectNeverVisible = (unwanted: Locator): Promise<void> =>
  expect(unwanted.waitFor({ timeout: 1000 })).rejects.toThrow('Timeout');

/** Swipes a list row to the left, which uncovers its actions. */
export async function swipeLeft(page: Page, row: Locator): Promise<void> {
  await row.hover(); // waits until the list stops moving
  const box = await row.boundingBox();
  if (!box) throw new Error('The row is not on the page');
  await page.mouse.move(300, box.y + 5);
  await page.mouse.down();
  await page.mouse.move(150, box.y + 5, { steps: 8 });
  await page.mouse.up();
}

/** Holds an element until another one opens. On a busy machine, a fixed time could be too short. */
export async function holdUntilOpen(pressed: Locator, opened: Locator): Promise<void> {
  const { mouse } = pressed.page();
  await pressed.hover();
  await mouse.down();
  await opened.waitFor();
  await mouse.up();
}

/** Chooses an option in a message's menu, which a long press opens. */
export async function chooseForMessage(page: Page, text: string, option: string): Promise<void> {
  const message = page.getByTestId('chat-list').getByText(text, { exact: true });
  await holdUntilOpen(message, button(page, option));
  await button(page, option).click();
}

/** Taps a button that opens the browser's file dialog, and selects the given files. */
export async function chooseFiles(
  page: Page,
  name: string,
  files: Parameters<FileChooser['setFiles']>[0],
): Promise<void> {
  const dialog = page.waitForEvent('filechooser');
  await button(page, name).click();
  await (await dialog).setFiles(files);
}
