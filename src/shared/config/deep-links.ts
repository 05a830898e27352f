import { getServerUrl, ServerEnv } from './server-env';
import { sharedConfig } from './settings';

export const WEB_APP_PATH = '/web-app';
/** A query parameter that gets a new value when a reload must bypass caches. */
export const WEB_RELOAD_CACHE_BUST_PARAM = '_r';
/** Third-party SDKs call back into the app on addresses below this path. */
export const SDK_CALLBACK_PATH_PREFIX = '/__app__';

function toSiteAddress(siteUrl = getServerUrl(ServerEnv.Production)): string {
  return siteUrl.replace(/\/+$/, '');
}

export function buildMobileWebAppUrl(siteUrl?: string): string {
  return toSiteAddress(siteUrl) + WEB_APP_PATH;
}

export function buildSdkCallbackBaseUrl(siteUrl?: string): string {
  return `${toSiteAddress(siteUrl)}${SDK_CALLBACK_PATH_PREFIX}/`;
}

export function buildAppDeepLink(
  path: string,
  query: Record<string, unknown> = {},
  siteUrl?: string,
): string {
  const entries = Object.entries(query)
    .filter(([, value]) => value != null && value !== '')
    .map(([name, value]) => [name, String(value)]);
  const search = entries.length > 0 ? `?${new URLSearchParams(entries)}` : '';
  return buildMobileWebAppUrl(siteUrl) + (path.startsWith('/') ? path : `/${path}`) + search;
}

function parseUrl(link: string): URL | null {
  try {
    return new URL(link);
  } catch {
    return null;
  }
}

export type NotificationLink = { pagePath: string; params: Record<string, string> };

/**
 * Checks host and path together, because "notification" is the host in "lumo://notification" and
 * the path in "lumo:///notification".
 */
function parseNotificationUrl(link: string): URL | null {
  const url = parseUrl(link);
  const isNotification =
    url?.protocol === `${sharedConfig.schemaId}:` &&
    /^\/*notification\/?$/.test(url.host + url.pathname);
  return isNotification ? url : null;
}

/**
 * Parses a link such as "lumo://notification?pagePath=/user-profile&userId=7". Accepts only pages
 * of the app, because the router would open "//other.site" as another site.
 */
export function parseNotificationLink(link: string): NotificationLink | null {
  const { pagePath, ...params } = Object.fromEntries(
    parseNotificationUrl(link)?.searchParams ?? [],
  );
  return pagePath && /^\/(?![/\\])/.test(pagePath) ? { pagePath, params } : null;
}

/**
 * Returns the route that a link opens, or an empty string if the notification listener handles the
 * link.
 */
export function rewriteDeepLinkSystemPath(link: string): string {
  if (parseNotificationUrl(link)) return '';
  const url = link.includes('://') ? parseUrl(link) : null;
  const path = url ? url.pathname : link.replace(/\?.*/s, '');
  const query = url ? url.search : link.slice(path.length);
  const isWithin = (folder: string) => path === folder || path.startsWith(`${folder}/`);
  if (isWithin(SDK_CALLBACK_PATH_PREFIX)) return '/';
  const route = isWithin(WEB_APP_PATH) ? path.slice(WEB_APP_PATH.length) || '/' : path;
  // Two leading slashes would refer to another site.
  return route.replace(/^\/{2,}/, '/') + query;
}

export function buildAppleAppSiteAssociationAppId(): string {
  return `${sharedConfig.ios.teamId}.${sharedConfig.ios.bundleId}`;
}

export function buildAppleAppSiteAssociation() {
  const paths = [
    `${SDK_CALLBACK_PATH_PREFIX}/*`,
    SDK_CALLBACK_PATH_PREFIX,
    `${SDK_CALLBACK_PATH_PREFIX}/`,
    `${WEB_APP_PATH}/*`,
  ];
  const details = [{ appID: buildAppleAppSiteAssociationAppId(), paths }];
  return { applinks: { apps: [] as string[], details } };
}

export function buildAndroidAssetLinks() {
  const { package: packageName, sha256CertFingerprints } = sharedConfig.android;
  if (sha256CertFingerprints.length === 0) return [];
  return [
    {
      relation: ['delegate_permission/common.handle_all_urls'],
      target: {
        namespace: 'android_app',
        package_name: packageName,
        sha256_cert_fingerprints: sha256CertFingerprints,
      },
    },
  ];
}
