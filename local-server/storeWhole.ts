import { mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';

/** Passwords and sign-ins lie there. */
const FOLDER = { recursive: true, mode: 0o700 };

/** Whoever reads the file finds the old content or the new one, also after a power cut. */
export async function storeWhole(path: string, content: Uint8Array): Promise<void> {
  await mkdir(dirname(path), FOLDER);
  await writeFile(`${path}.new`, content, { flush: true });
  renameSync(`${path}.new`, path); // at once, so that none is under way when the process ends
}

/** For the end of the process, which may cut off a `storeWhole` of the same file. */
export function storeWholeNow(path: string, content: Uint8Array): void {
  mkdirSync(dirname(path), FOLDER);
  writeFileSync(`${path}.last`, content, { flush: true });
  renameSync(`${path}.last`, path);
}
