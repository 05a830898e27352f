import { join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';

/** The pictures of the ready-made works; the storage service's picture processing is left out. */
export const servePictures = serveStatic({
  root: join(__dirname, 'pictures'),
  rewriteRequestPath: (path) => path.replace(/^\/cdn/, ''),
});
