import { serve } from '@hono/node-server';
import { createServer } from './server';
import type { World } from './world';

/** A number: where "localhost" has no IPv6 entry, looking it up can take seconds. */
const THIS_MACHINE = '127.0.0.1';

/**
 * Starts the server; resolves with its address once it answers. Port 0 takes any free one. Whoever
 * reaches it can sign in as anybody, so it answers this machine and its emulators only.
 */
export function listen(port: number, webFolder?: string, world?: World): Promise<string> {
  return new Promise((resolve, reject) => {
    const { fetch } = createServer({ webFolder, world });
    serve({ fetch, port, hostname: THIS_MACHINE }, (address) =>
      resolve(`http://${THIS_MACHINE}:${address.port}`),
    ).on('error', reject);
  });
}
