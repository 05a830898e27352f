import { UrlMaker } from '@/shared/media/url-maker';

/**
 * Returns the URL of a stored path, web address or local file, or null if it is empty or malformed.
 */
export function resolveVideoAddress(uri: string): string | null {
  try {
    return UrlMaker.assetOrLocalUri(uri) || null;
  } catch {
    return null;
  }
}
