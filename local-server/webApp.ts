import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { Handler } from 'hono';
import { getMimeType } from 'hono/utils/mime';

const BUILT_IN_ADDRESS = 'http://localhost:9000';
const COMPRESSED_TYPES = ['.css', '.html', '.js', '.json', '.svg', '.ttf'];
/** Build files with a content hash in their name never change, so browsers may cache them. */
const FINGERPRINT = /[-.][\da-f]{32}\./;

const COMPRESSORS = {
  br: (content: Buffer) =>
    promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }),
  gzip: (content: Buffer) => promisify(gzip)(content),
};

/** Returns "/", which opens the app, if the address is malformed. */
function decode(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    return '/';
  }
}

/** Serves the exported web build. Every path without a file extension opens the app. */
export function serveWebApp(folder: string): Handler {
  const compressed = new Map<string, Promise<Buffer>>();

  return async (c) => {
    const path = normalize(decode(c.req.path));
    const hasExtension = extname(path) !== '';
    if (hasExtension && !existsSync(join(folder, path))) return c.notFound();
    if (!existsSync(join(folder, 'index.html'))) {
      return c.text('The web build is missing: run "npm run export:web" first.', 404);
    }
    const file = join(folder, hasExtension ? path : 'index.html');
    const extension = extname(file);
    const { origin } = new URL(c.req.url);

    const read = async () => {
      const content = await readFile(file);
      if (extension !== '.js') return content;
      // Replaces the default server address with this server's, because several servers can run
      // side by side.
      return Buffer.from(content.toString('utf8').replaceAll(BUILT_IN_ADDRESS, origin));
    };

    const isImmutable = FINGERPRINT.test(path);
    c.header('Cache-Control', isImmutable ? 'public, max-age=31536000, immutable' : 'no-cache');
    c.header('Content-Type', getMimeType(file) ?? 'application/octet-stream');
    if (!COMPRESSED_TYPES.includes(extension)) return c.body(new Uint8Array(await read()));

    c.header('Vary', 'Accept-Encoding');
    const accepted = c.req.header('Accept-Encoding') ?? '';
    const encoding = (['br', 'gzip'] as const).find((name) => accepted.includes(name));
    if (!encoding) return c.body(new Uint8Array(await read()));
    c.header('Content-Encoding', encoding);
    const compress = () => read().then(COMPRESSORS[encoding]);
    if (!isImmutable) return c.body(new Uint8Array(await compress()));
    const key = `${encoding} ${origin} ${path}`;
    const body = compressed.get(key) ?? compress();
    compressed.set(key, body);
    return c.body(new Uint8Array(await body));
  };
}
