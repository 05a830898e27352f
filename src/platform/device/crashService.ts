import type { ComponentType } from 'react';

type CrashClient = typeof import('@sentry/react-native');

let client: CrashClient | undefined;

/** Loads the client only here, because its code hooks into the whole app as soon as it runs. */
export function startCrashService(start: (client: CrashClient) => void): void {
  const loaded: CrashClient = require('@sentry/react-native');
  start(loaded);
  client = loaded;
}

/** Does nothing while crash reporting is off. */
export function withCrashService(use: (client: CrashClient) => void): void {
  if (client) use(client);
}

export function wrapRoot<Props extends Record<string, unknown>>(
  Root: ComponentType<Props>,
): ComponentType<Props> {
  return client ? client.wrap(Root) : Root;
}
