import { serve } from '@hono/node-server';
import { createServer } from './server';

/**
 * Starts the server; resolves with its address once it answers. Port 0 takes any free one. The
 * address is a number: where "localhost" has no IPv6 entry, looking it up can take seconds.
 */
export function listen(port: number, webFolder?: string): Promise<string> {
  return new Promise((resolve, reject) => {
    const { fetch } = createServer({ webFolder });
    serve({ fetch, port }, (address) => resolve(`http://127.0.0.1:${address.port}`)).on(
      'error',
      reject,
    );
  });
}
