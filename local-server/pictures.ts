import { join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';

/** Serves the ready-made images and videos. Ignores the resizing parameters of their URLs. */
export const servePictures = serveStatic({
  root: join(__dirname, 'pictures'),
  rewriteRequestPath: (path) => path.replace(/^\/cdn/, ''),
});
