import { AsyncLocalStorage } from 'node:async_hooks';
import type { MiddlewareHandler } from 'hono';

/**
 * The header that names the flow. Each browser test is a flow, so that its planned faults and
 * updates don't affect other tests.
 */
export const FLOW_HEADER = 'x-flow';

const flows = new AsyncLocalStorage<string | undefined>();

export const trackFlow: MiddlewareHandler = (c, next) => flows.run(c.req.header(FLOW_HEADER), next);

/** Returns the flow of the current request or task, or undefined if the client didn't name one. */
export const currentFlow = (): string | undefined => flows.getStore();
