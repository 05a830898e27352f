import { buildMobileWebAppUrl } from '@/shared/config/deep-links';
import { getServerUrl, type ServerEnv } from '@/shared/config/server-env';
import { setting, sharedConfig } from '@/shared/config/settings';
import { AndroidDownload, type AndroidDownloadSiteContext } from './android-download';

const APP_STORE_WEB_URL = setting(process.env.APP_STORE_WEB_URL, 'https://apps.apple.com');

export type OfficialDownloadSiteContext = {
  appStoreUrl: string;
  webAppUrl: string;
  androidDownload: AndroidDownloadSiteContext;
  androidFallbackUrl: string;
};

/** Collects the download links for the site's download page. */
export class OfficialDownload {
  static getSiteContext(
    serverEnv: ServerEnv,
    channel: string,
    version: string,
  ): OfficialDownloadSiteContext {
    return {
      appStoreUrl: `${APP_STORE_WEB_URL}/cn/app/id${sharedConfig.ios.appleId}`,
      webAppUrl: buildMobileWebAppUrl(getServerUrl(serverEnv)),
      androidDownload: AndroidDownload.getSiteContext(channel, version),
      androidFallbackUrl: AndroidDownload.getFallbackDownloadUrl(channel, version),
    };
  }
}
