import { sharedConfig } from '@/shared/config/settings';
import { isTrimmedEmpty, trimText } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';
import { isHttpUrl } from '@/shared/util/url';
import { assertOssRelativePath } from './object-path';

export const AssetImagePreset = {
  MobileListThumb: 'mobileListThumb',
  MobileAvatar: 'mobileAvatar',
  Original: 'original',
} as const;
export type AssetImagePreset = ValueOf<typeof AssetImagePreset>;

export const ASSET_IMAGE_PRESET_SPECS = {
  [AssetImagePreset.MobileListThumb]: { width: 600, quality: 80, format: 'webp' },
  [AssetImagePreset.MobileAvatar]: { width: 200, quality: 85, format: 'webp' },
  [AssetImagePreset.Original]: null,
} as const;

/** Matches device files, content provider entries, in-memory objects and inline data. */
export const LOCAL_ASSET_URI_PATTERN = /^(file|content|blob|data):/i;

/**
 * Builds full addresses of stored media. All methods throw an error for a malformed object path.
 */
export class UrlMaker {
  static asset(path: string | null | undefined): string {
    if (!path || isTrimmedEmpty(path)) return '';
    if (isHttpUrl(path)) return path;
    return `${sharedConfig.cdnUrl.replace(/\/$/, '')}/${assertOssRelativePath(path)}`;
  }

  static assetOrLocalUri(value: string | null | undefined): string {
    const address = trimText(value);
    return LOCAL_ASSET_URI_PATTERN.test(address) ? address : UrlMaker.asset(address);
  }

  static assetImage(
    path: string | null | undefined,
    preset: AssetImagePreset = AssetImagePreset.MobileListThumb,
  ): string {
    const address = UrlMaker.asset(path);
    const spec = ASSET_IMAGE_PRESET_SPECS[preset];
    if (!path || !address || address === path || !spec) return address;

    const steps = ['image', `resize,w_${spec.width},m_lfit`, `quality,q_${spec.quality}`];
    // A GIF may be animated, so it keeps its format.
    if (!/\.gif$/i.test(path)) steps.push(`format,${spec.format}`);
    return `${address}?x-oss-process=${steps.join('/')}`;
  }
}
