import { generateShortId } from '@/shared/ids';

/** Stored media by their address below /cdn. */
export class Uploads {
  private readonly files = new Map<string, File>();

  find(address: string): File | undefined {
    return this.files.get(address);
  }

  /** Gives the new address. */
  store(folder: string, file: File, extension: string): string {
    const address = `uploads/${folder}/${generateShortId()}.${extension}`;
    this.files.set(address, file);
    return address;
  }
}
