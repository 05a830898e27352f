import { mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';

/**
 * Only the current system user can read the folder, because the saved world has password hashes and
 * sign-in tokens.
 */
const FOLDER_OPTIONS = { recursive: true, mode: 0o700 };

/** Writes a file so that readers find either the old or the new content, even after a power cut. */
export async function writeFileAtomically(path: string, content: Uint8Array): Promise<void> {
  await mkdir(dirname(path), FOLDER_OPTIONS);
  await writeFile(`${path}.new`, content, { flush: true });
  renameSync(`${path}.new`, path); // synchronous, so that it can't be pending when the process ends
}

/**
 * Writes a file when the process ends. Uses its own temporary file, because the process may end
 * during a `writeFileAtomically` of the same file.
 */
export function writeFileAtomicallySync(path: string, content: Uint8Array): void {
  mkdirSync(dirname(path), FOLDER_OPTIONS);
  writeFileSync(`${path}.last`, content, { flush: true });
  renameSync(`${path}.last`, path);
}
