import { test as base, expect, type Page, type Route } from '@playwright/test';
import type { Fault } from '../../local-server/faults';
import { FLOW_HEADER } from '../../local-server/flows';

/**
 * What a flow plans on the server (faults, announcements, what `finish` does) meets no other flow:
 * all pages and requests of the test carry its name, also those of contexts that it opens itself.
 */
export const test = base.extend({
  extraHTTPHeaders: async ({ baseURL: _ }, use, { testId }) => use({ [FLOW_HEADER]: testId }),
});

/** The next answers of a path are late, refused or lost. */
export const planFault = ({ request }: Pick<Page, 'request'>, fault: Fault) =>
  request.post('/control/faults', { data: fault });

export const forgetFaults = ({ request }: Pick<Page, 'request'>) =>
  request.delete('/control/faults');

/** What the server takes its time for happens now. */
export const finish = (page: Page) => page.request.post('/control/finish');

/** The server takes no time for what it makes until the answer is there. */
export async function finishUntil(page: Page, answer: Promise<unknown>): Promise<void> {
  let isThere = false;
  const arrived = answer.then(() => {
    isThere = true;
  });
  await expect.poll(() => finish(page).then(() => isThere), { intervals: [50] }).toBe(true);
  await arrived;
}

/**
 * The server's time and the page's own (`page.clock`) run ahead, so many milliseconds at each step,
 * until what is expected has come.
 */
export const hasten = (
  page: Page,
  step: number,
  expectIt: (soon: { timeout: number }) => Promise<void>,
): Promise<void> =>
  expect(async () => {
    await finish(page);
    await page.clock.fastForward(step);
    await expectIt({ timeout: 100 });
  }).toPass({ intervals: [100] });

/**
 * Holds the page's next call of an address back, however long the flow takes for what comes before
 * the answer. The function returned lets it go and waits until the server has answered, or the text
 * given in its place.
 */
export async function holdCall(
  page: Page,
  url: string | RegExp,
  answer?: object,
): Promise<() => Promise<void>> {
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  const asked = page.waitForRequest(url);
  const waiting = async (route: Route) => {
    await released;
    await (answer ? route.fulfill({ json: answer }) : route.continue());
  };
  await page.route(url, waiting, { times: 1 });
  return async () => {
    release();
    await (await (await asked).response())?.finished();
  };
}
