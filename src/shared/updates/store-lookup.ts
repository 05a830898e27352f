import { setting, sharedConfig } from '@/shared/config/settings';
import { isPlainObject } from '@/shared/util/values';

/**
 * Can be overridden only on servers, because app builds don't contain this environment variable.
 */
const LOOKUP_SERVICE_URL = setting(process.env.APP_STORE_LOOKUP_URL, 'https://itunes.apple.com');

export const ITUNES_LOOKUP_ATTEMPTS = 2;
export const ITUNES_LOOKUP_RETRY_DELAY_MS = 500;
/** Together with a changing URL parameter, these headers prevent a cached response. */
export const ITUNES_LOOKUP_NO_CACHE_HEADERS = { 'Cache-Control': 'no-cache', Pragma: 'no-cache' };

export type ItunesLookupApp = Record<string, unknown>;
export type ItunesLookupResponse = { resultCount: number; results: ItunesLookupApp[] };

export function getAppStoreLookupCountry(): string {
  const { locale } = sharedConfig;
  const region = locale.split('-')[1];
  if (!region) throw new Error(`sharedConfig.locale 无法推导 iTunes Lookup 国家码: ${locale}`);
  return region.toLowerCase();
}

function buildLookupUrl(appQuery: Record<string, string>): string {
  const query = new URLSearchParams({ ...appQuery, country: getAppStoreLookupCountry() });
  return `${LOOKUP_SERVICE_URL}/lookup?${query}`;
}

export function buildItunesLookupByBundleIdUrl(bundleId: string): string {
  return buildLookupUrl({ bundleId });
}

export function buildItunesLookupByAppleIdUrl(appleId: string | number): string {
  return buildLookupUrl({ id: String(appleId) });
}

export function appendItunesLookupCacheBust(
  address: string,
  attempt: number,
  now = Date.now(),
): string {
  return `${address}${address.includes('?') ? '&' : '?'}_=${now}_${attempt}`;
}

export function parseItunesLookupResponse(body: unknown): ItunesLookupResponse | null {
  if (!isPlainObject(body) || !Array.isArray(body.results)) return null;
  const { resultCount, results } = body;
  return { resultCount: typeof resultCount === 'number' ? resultCount : results.length, results };
}

export function getFirstItunesLookupApp(body: unknown): ItunesLookupApp | null {
  const response = parseItunesLookupResponse(body);
  return response && response.resultCount !== 0 ? (response.results[0] ?? null) : null;
}
