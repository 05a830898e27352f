import { sharedConfig } from '@/shared/config/settings';
import {
  appendItunesLookupCacheBust,
  buildItunesLookupByAppleIdUrl,
  buildItunesLookupByBundleIdUrl,
  getFirstItunesLookupApp,
} from './store-lookup';

test('the lookup address contains the configured country and bypasses caches', () => {
  const address = buildItunesLookupByBundleIdUrl('com.example.app');
  expect(address).toMatch(/\/lookup\?bundleId=com\.example\.app&country=cn$/);
  expect(appendItunesLookupCacheBust(address, 2, 1000)).toBe(`${address}&_=1000_2`);
  expect(appendItunesLookupCacheBust('/lookup', 1, 1000)).toBe('/lookup?_=1000_1');

  jest.replaceProperty(sharedConfig, 'locale', 'zh');
  expect(() => buildItunesLookupByAppleIdUrl(12)).toThrow('无法推导 iTunes Lookup 国家码: zh');
});

const app = { version: '1.4.0' };

test.each([
  [{ resultCount: 1, results: [app] }, app],
  [{ results: [app] }, app],
  [{ resultCount: 0, results: [app] }, null],
  [{ results: [] }, null],
  [{ resultCount: 1, results: app }, null],
  ['<html>', null],
])('the first app in the response %j is %j', (body, firstApp) => {
  expect(getFirstItunesLookupApp(body)).toEqual(firstApp);
});
