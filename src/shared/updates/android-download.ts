import { sharedConfig } from '@/shared/config/settings';
import { UrlMaker } from '@/shared/media/url-maker';
import type { ValueOf } from '@/shared/util/types';
import { isPlainObject, toTrimmedStringOrUndefined } from '@/shared/util/values';
import { OssEnv } from './storage-env';

export const ANDROID_APK_OSS_DIR = 'releases/android';
export const ANDROID_APK_FILE_PREFIX = `${sharedConfig.schemaId}-`;
/** The file that contains the version currently offered for download. */
export const ANDROID_APK_CURRENT_POINTER_FILE = 'current.json';

export type AndroidCurrentPointer = { version: string };

export const AndroidStoreId = {
  Huawei: 'huawei',
  Xiaomi: 'xiaomi',
  Oppo: 'oppo',
  Vivo: 'vivo',
  Honor: 'honor',
  Tencent: 'tencent',
} as const;
export type AndroidStoreId = ValueOf<typeof AndroidStoreId>;

export type AndroidStoreListing = {
  id: AndroidStoreId;
  name: string;
  /** Empty until the app is available in this app store. */
  url: string;
};

export const ANDROID_STORE_LISTINGS: readonly AndroidStoreListing[] = [
  { id: AndroidStoreId.Huawei, name: '华为应用市场', url: '' },
  { id: AndroidStoreId.Xiaomi, name: '小米应用商店', url: '' },
  { id: AndroidStoreId.Oppo, name: 'OPPO 软件商店', url: '' },
  { id: AndroidStoreId.Vivo, name: 'vivo 应用商店', url: '' },
  { id: AndroidStoreId.Honor, name: '荣耀应用市场', url: '' },
  { id: AndroidStoreId.Tencent, name: '应用宝', url: '' },
];

export type AndroidDownloadSiteContext = {
  apkUrl: string;
  versionLabel: string;
  stores: readonly AndroidStoreListing[];
};

function buildOssKey(channel: string, file: string): string {
  return `${OssEnv.assertOtaChannelFolder(channel)}/${ANDROID_APK_OSS_DIR}/${file}`;
}

/** Download links for Android, to the package itself and to the stores. */
export class AndroidDownload {
  static buildApkOssKey(channel: string, version: string): string {
    return buildOssKey(channel, `${ANDROID_APK_FILE_PREFIX}${version}.apk`);
  }

  static getApkUrl(channel: string, version: string): string {
    return UrlMaker.asset(AndroidDownload.buildApkOssKey(channel, version));
  }

  static buildCurrentPointerOssKey(channel: string): string {
    return buildOssKey(channel, ANDROID_APK_CURRENT_POINTER_FILE);
  }

  static getCurrentPointerUrl(channel: string): string {
    return UrlMaker.asset(AndroidDownload.buildCurrentPointerOssKey(channel));
  }

  static buildCurrentPointerBody(version: string): string {
    const pointer: AndroidCurrentPointer = { version: version.trim() };
    return `${JSON.stringify(pointer, null, 2)}\n`;
  }

  static parseCurrentPointerVersion(body: unknown): string {
    if (!isPlainObject(body)) throw new Error('Android CDN current.json 格式无效');
    const version = toTrimmedStringOrUndefined(body.version);
    if (!version) throw new Error('Android CDN current.json 缺少 version');
    return version;
  }

  /** Returns undefined if the channel has no package yet. */
  static async fetchCurrentPointerVersion(channel: string): Promise<string | undefined> {
    const address = AndroidDownload.getCurrentPointerUrl(channel);
    const response = await fetch(address);
    if (response.status === 404) return undefined;
    if (!response.ok) {
      throw new Error(`读取 Android CDN 指针失败：HTTP ${response.status}（${address}）`);
    }
    return AndroidDownload.parseCurrentPointerVersion(await response.json());
  }

  static getPrimaryStoreUrl(): string {
    return ANDROID_STORE_LISTINGS.find(({ url }) => url !== '')?.url ?? '';
  }

  static getFallbackDownloadUrl(channel: string, version: string): string {
    return AndroidDownload.getPrimaryStoreUrl() || AndroidDownload.getApkUrl(channel, version);
  }

  static getSiteContext(channel: string, version: string): AndroidDownloadSiteContext {
    return {
      apkUrl: AndroidDownload.getApkUrl(channel, version),
      versionLabel: version,
      stores: ANDROID_STORE_LISTINGS,
    };
  }
}
