import { AsyncLocalStorage } from 'node:async_hooks';
import type { MiddlewareHandler } from 'hono';

/** Flows that run side by side name themselves here, and what one of them plans meets no other. */
export const FLOW_HEADER = 'x-flow';

const flows = new AsyncLocalStorage<string | undefined>();

export const noteFlow: MiddlewareHandler = (c, next) => flows.run(c.req.header(FLOW_HEADER), next);

/** Whose request or plan is being carried out; nobody's when it is a developer at the app. */
export const currentFlow = (): string | undefined => flows.getStore();
