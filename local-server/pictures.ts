import { join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';

/** Serves the images of the ready-made works, without the storage service's image processing. */
export const servePictures = serveStatic({
  root: join(__dirname, 'pictures'),
  rewriteRequestPath: (path) => path.replace(/^\/cdn/, ''),
});
