import { serve } from '@hono/node-server';
import { createServer } from './server';

/** Starts the server; resolves with its address once it answers. */
export function listen(port: number, webFolder?: string): Promise<string> {
  return new Promise((resolve, reject) => {
    const { fetch } = createServer({ webFolder });
    serve({ fetch, port }, () => resolve(`http://localhost:${port}`)).on('error', reject);
  });
}
