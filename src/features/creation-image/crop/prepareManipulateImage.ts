import { downloadToCache } from '@/platform/device/files';
import { measureImage } from '@/platform/device/imageEditor';
import type { ImageSize } from '@/platform/device/imageTypes';
import { generateShortId } from '@/shared/ids';
import { UrlMaker } from '@/shared/media/url-maker';
import { isHttpUrl } from '@/shared/util/url';

export type PreparedImage = ImageSize & { localUri: string };

/** Returns an image as a local file with its size. Downloads it if necessary. */
export async function prepareManipulateImage(address: string): Promise<PreparedImage> {
  const fullAddress = UrlMaker.assetOrLocalUri(address);
  const localUri = isHttpUrl(fullAddress) ? await download(fullAddress) : fullAddress;
  return { localUri, ...(await measureImage(localUri)) };
}

/**
 * Keeps the file extension, because the phone's image editor uses it to recognise images that may
 * be transparent.
 */
function download(address: string): Promise<string> {
  const [ending] = /\.\w+$/.exec(new URL(address).pathname) ?? ['.jpg'];
  return downloadToCache(address, `creation-crop-${generateShortId()}${ending}`);
}
