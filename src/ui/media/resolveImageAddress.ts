import { AssetImagePreset, UrlMaker } from '@/shared/media/url-maker';

export type ImagePreset = 'list' | 'gallery';

const SERVER_PRESETS = {
  list: AssetImagePreset.MobileListThumb,
  gallery: AssetImagePreset.Original,
} as const;

/** Returns the URL of a stored path or web address, or "" if it is missing or malformed. */
export function resolveImageAddress(
  uri: string | null | undefined,
  preset: ImagePreset = 'list',
): string {
  try {
    return UrlMaker.assetImage(uri?.trim(), SERVER_PRESETS[preset]);
  } catch {
    return '';
  }
}
