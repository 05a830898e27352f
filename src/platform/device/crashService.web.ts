import type { ComponentType } from 'react';

type CrashClient = typeof import('@sentry/react-native');

let client: Promise<CrashClient> | undefined;

/** The client is a file of its own, which the browser loads beside the running app. */
export function startCrashService(start: (client: CrashClient) => void): void {
  client = import('@sentry/react-native').then((loaded) => {
    start(loaded);
    return loaded;
  });
  client.catch((error) => console.warn('[Sentry] The client could not be loaded', error));
}

/** Reports wait until the client is there; they are lost when it cannot be loaded. */
export function withCrashService(use: (client: CrashClient) => void): void {
  client?.then(use, () => {});
}

/** The root is drawn before the client is there, so it stays as it is. */
export function wrapRoot<Props extends Record<string, unknown>>(
  Root: ComponentType<Props>,
): ComponentType<Props> {
  return Root;
}
