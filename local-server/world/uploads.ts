import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { generateShortId } from '@/shared/ids';
import { writeFileAtomically } from '../writeFileAtomically';

/** File extensions by MIME type. */
export const PICTURE_EXTENSIONS = {
  'image/gif': 'gif',
  'image/heic': 'heic',
  'image/heif': 'heif',
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
};
export const VIDEO_EXTENSIONS = {
  'video/mp4': 'mp4',
  'video/quicktime': 'mov',
  'video/webm': 'webm',
};

/** Uploaded files by their address below /cdn. */
export class Uploads {
  readonly #files = new Map<string, File>();
  #folder?: string;
  #written: Promise<unknown> = Promise.resolve();
  /** The MIME type of each file. The types are saved with the world, and the files separately. */
  private readonly types = new Map<string, string>();

  /** Resolves when all earlier uploads have been written to disk or have failed. */
  get written(): Promise<unknown> {
    return this.#written;
  }

  /** Stores files in the folder from now on, so that they survive a restart. */
  keepIn(folder: string): void {
    this.#folder = folder;
  }

  find(address: string): File | undefined {
    const type = this.types.get(address);
    const path = this.#pathOf(address);
    if (!this.#files.has(address) && type !== undefined && path && existsSync(path)) {
      this.#files.set(address, new File([readFileSync(path)], address, { type }));
    }
    return this.#files.get(address);
  }

  /** Stores the file and returns its address. */
  store(folder: string, file: File, extension: string): string {
    const address = `uploads/${folder}/${generateShortId()}.${extension}`;
    this.#files.set(address, file);
    this.types.set(address, file.type);
    const path = this.#pathOf(address);
    if (path) {
      const writing = file
        .arrayBuffer()
        .then((content) => writeFileAtomically(path, new Uint8Array(content)))
        .catch(console.error);
      this.#written = Promise.all([this.#written, writing]);
    }
    return address;
  }

  /**
   * Returns a path without a file extension, because the bundler treats a new image in the project
   * as a change of the app.
   */
  #pathOf(address: string): string | undefined {
    return this.#folder && join(this.#folder, address.replace('.', '-'));
  }
}
