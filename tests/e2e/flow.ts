import { test as base } from '@playwright/test';
import { FLOW_HEADER } from '../../local-server/faults';

/** For flows that plan faults: no other flow meets them. */
export const test = base.extend({
  extraHTTPHeaders: async ({ baseURL: _ }, use, { testId }) => use({ [FLOW_HEADER]: testId }),
});
