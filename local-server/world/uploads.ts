import { generateShortId } from '@/shared/ids';

/** The file endings by type. */
export const PICTURES = {
  'image/gif': 'gif',
  'image/heic': 'heic',
  'image/heif': 'heif',
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
};
export const VIDEOS = {
  'video/mp4': 'mp4',
  'video/quicktime': 'mov',
  'video/webm': 'webm',
};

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
