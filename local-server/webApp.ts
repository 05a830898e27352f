import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import type { Handler } from 'hono';

const MIME_TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wav': 'audio/wav',
  '.webp': 'image/webp',
};

const BUILT_IN_ADDRESS = 'http://localhost:9000';

/** Serves the exported web build; every address that is no file opens the app. */
export function serveWebApp(folder: string): Handler {
  return async (c) => {
    const path = normalize(decodeURIComponent(c.req.path));
    const extension = extname(path);
    const file = join(folder, path);
    const found = extension !== '' && existsSync(file);
    if (extension !== '' && !found) return c.notFound();
    if (!existsSync(join(folder, 'index.html'))) {
      return c.text('The web build is missing: run "npm run export:web" first.', 404);
    }
    const body = await readFile(found ? file : join(folder, 'index.html'));
    c.header('Content-Type', MIME_TYPES[found ? extension : '.html'] ?? 'application/octet-stream');
    if (extension !== '.js') return c.body(new Uint8Array(body));
    // The build names the usual port; several servers can run side by side, each with its own world.
    return c.body(body.toString('utf8').replaceAll(BUILT_IN_ADDRESS, new URL(c.req.url).origin));
  };
}
