import { test as base, type Page } from '@playwright/test';
import { type Fault, FLOW_HEADER } from '../../local-server/faults';

/** For flows that plan faults: no other flow meets them. */
export const test = base.extend({
  extraHTTPHeaders: async ({ baseURL: _ }, use, { testId }) => use({ [FLOW_HEADER]: testId }),
});

/** The next answers of a path are late, refused or lost. */
export const planFault = (page: Page, fault: Fault) =>
  page.request.post('/control/faults', { data: fault });

/** What the server takes its time for happens now. */
export const finish = (page: Page) => page.request.post('/control/finish');
