import { AsyncLocalStorage } from 'node:async_hooks';
import type { MiddlewareHandler } from 'hono';

/** The header with the name of a test flow. It keeps parallel flows from affecting each other. */
export const FLOW_HEADER = 'x-flow';

const flows = new AsyncLocalStorage<string | undefined>();

export const trackFlow: MiddlewareHandler = (c, next) => flows.run(c.req.header(FLOW_HEADER), next);

/** Returns the flow of the current request or task, or undefined while a developer uses the app. */
export const currentFlow = (): string | undefined => flows.getStore();
