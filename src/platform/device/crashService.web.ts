import type { ComponentType } from 'react';

type CrashClient = typeof import('@sentry/react-native');

let client: Promise<CrashClient> | undefined;

/** The client is a separate file, which the browser loads while the app is already running. */
export function startCrashService(start: (client: CrashClient) => void): void {
  client = import('@sentry/react-native').then((loaded) => {
    start(loaded);
    return loaded;
  });
  client.catch((error) => console.warn('[Sentry] The client could not be loaded', error));
}

/** Reports wait until the client has loaded. If that fails, they are lost. */
export function withCrashService(use: (client: CrashClient) => void): void {
  client?.then(use, () => {});
}

/** The root is rendered before the client has loaded, so it stays unwrapped. */
export function wrapRoot<Props extends Record<string, unknown>>(
  Root: ComponentType<Props>,
): ComponentType<Props> {
  return Root;
}
