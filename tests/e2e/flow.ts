import { test as base, expect, type Page, type Route } from '@playwright/test';
import type { Fault } from '../../local-server/faults';
import { FLOW_HEADER } from '../../local-server/flows';

export const test = base.extend<{ closeOtherPages: undefined }>({
  /**
   * Sends the test's id with every request, even from browser contexts that the test opens itself,
   * so that the faults and announcements it plans don't affect other tests.
   */
  extraHTTPHeaders: async ({ baseURL: _ }, use, { testId }) => use({ [FLOW_HEADER]: testId }),
  /** Closes the contexts that a test opened itself, because they would slow down later tests. */
  closeOtherPages: [
    async ({ browser }, use) => {
      await use(undefined);
      for (const context of browser.contexts()) await context.close();
    },
    { auto: true },
  ],
});

/** Plans a fault for the next response of a path, or for the next `times` responses. */
export const planFault = ({ request }: Pick<Page, 'request'>, fault: Fault) =>
  request.post('/control/faults', { data: fault });

export const forgetFaults = ({ request }: Pick<Page, 'request'>) =>
  request.delete('/control/faults');

/** Immediately runs what the server has planned for this test, such as a character's reply. */
export const finish = (page: Page) => page.request.post('/control/finish');

/** Skips the server's delays until the response has arrived. */
export async function finishTasksUntil(page: Page, answer: Promise<unknown>): Promise<void> {
  let hasArrived = false;
  const arrived = answer.then(() => {
    hasArrived = true;
  });
  await expect.poll(() => finish(page).then(() => hasArrived), { intervals: [50] }).toBe(true);
  await arrived;
}

/**
 * Repeatedly runs the server's planned events and advances the page's clock (`page.clock`) by
 * `step` milliseconds, until the expectation is met.
 */
export const advanceUntil = (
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
 * Delays the page's next request to a URL. The returned function releases the request and waits for
 * the response. If `answer` is given, it is the response, and the server never gets the request.
 */
export async function delayRequest(
  page: Page,
  url: string | RegExp,
  answer?: object,
): Promise<() => Promise<void>> {
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  const request = page.waitForRequest(url);
  const respond = async (route: Route) => {
    await released;
    await (answer ? route.fulfill({ json: answer }) : route.continue());
  };
  await page.route(url, respond, { times: 1 });
  return async () => {
    release();
    await (await (await request).response())?.finished();
  };
}
