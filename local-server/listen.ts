import { serve } from '@hono/node-server';
import { createServer } from './server';
import type { World } from './world';

/** Not "localhost", which can take seconds to resolve on machines without an IPv6 entry for it. */
const THIS_MACHINE = '127.0.0.1';

/**
 * Starts the server and resolves with its address. Port 0 selects any free port. Any client can
 * sign in as any user, so only this machine and its emulators can connect.
 */
export function listen(port: number, webFolder?: string, world?: World): Promise<string> {
  return new Promise((resolve, reject) => {
    const { fetch } = createServer({ webFolder, world });
    // Idle connections stay open, because a client may use one just when the server closes it.
    const serverOptions = { keepAliveTimeout: 0 };
    serve({ fetch, port, hostname: THIS_MACHINE, serverOptions }, (address) =>
      resolve(`http://${THIS_MACHINE}:${address.port}`),
    ).on('error', reject);
  });
}
