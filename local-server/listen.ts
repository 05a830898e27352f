import { serve } from '@hono/node-server';
import { createServer } from './server';

/** Starts the server; resolves with its address once it answers. Port 0 takes any free one. */
export function listen(port: number, webFolder?: string): Promise<string> {
  return new Promise((resolve, reject) => {
    const { fetch } = createServer({ webFolder });
    serve({ fetch, port }, (address) => resolve(`http://localhost:${address.port}`)).on(
      'error',
      reject,
    );
  });
}
