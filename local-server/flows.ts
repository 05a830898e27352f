import { AsyncLocalStorage } from 'node:async_hooks';
import type { MiddlewareHandler } from 'hono';

/**
 * The header that names the flow, which is the browser test that sends the request. Planned faults
 * and updates affect only their own flow.
 */
export const FLOW_HEADER = 'x-flow';

const flows = new AsyncLocalStorage<string | undefined>();

export const trackFlow: MiddlewareHandler = (c, next) => flows.run(c.req.header(FLOW_HEADER), next);

/** Returns the flow of the current request or task, or undefined if the client didn't name one. */
export const currentFlow = (): string | undefined => flows.getStore();
