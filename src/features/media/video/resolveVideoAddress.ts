import { UrlMaker } from '@/shared/media/url-maker';

/** The address to play for a stored path, a web address or a local file; null when it is malformed. */
export function resolveVideoAddress(uri: string): string | null {
  try {
    return UrlMaker.assetOrLocalUri(uri) || null;
  } catch {
    return null;
  }
}
