import {
  buildAndroidAssetLinks,
  buildAppDeepLink,
  buildSdkCallbackBaseUrl,
  parseNotificationLink,
  rewriteDeepLinkSystemPath,
} from './deep-links';
import { sharedConfig } from './settings';

test.each([
  ['/__app__/callback', '/'],
  ['/__app__', '/'],
  ['/web-app', '/'],
  ['/web-app/', '/'],
  ['/web-app?x=1', '/?x=1'],
  ['/web-app/skit?id=7', '/skit?id=7'],
  ['/web-application', '/web-application'],
  ['/web-app//other.site/x?id=7', '/other.site/x?id=7'],
  ['https://lumo.example//other.site/x', '/other.site/x'],
  ['/web-app/article?from=https://lumo.example', '/article?from=https://lumo.example'],
  ['https://lumo.example/web-app/notifications#top', '/notifications'],
  ['https://lumo.example/skit?id=7', '/skit?id=7'],
  ['/messages', '/messages'],
  ['://', '://'],
])('the link %s opens %s', (link, route) => {
  expect(rewriteDeepLinkSystemPath(link)).toBe(route);
});

test.each([
  'lumo://notification?pagePath=/user-profile&userId=7',
  'lumo:///notification?pagePath=%2Fuser-profile&userId=7',
])('%s is left to the notification listener', (link) => {
  const target = { pagePath: '/user-profile', params: { userId: '7' } };
  expect(parseNotificationLink(link)).toEqual(target);
  expect(rewriteDeepLinkSystemPath(link)).toBe('');
});

test.each([
  ['lumo://notification', ''],
  ['lumo://notification?pagePath=//other.site/skit', ''],
  ['lumo://notification?pagePath=https://other.site', ''],
  ['lumo://notification?pagePath=skit', ''],
  ['lumo:///notifications?pagePath=/skit', '/notifications?pagePath=/skit'],
  ['https://notification/?pagePath=/skit', '/?pagePath=/skit'],
])('the notification listener finds no page in %s', (link, route) => {
  expect(parseNotificationLink(link)).toBeNull();
  expect(rewriteDeepLinkSystemPath(link)).toBe(route);
});

test('a deep link contains only parameters with a value', () => {
  const query = { id: 7, from: '', to: undefined, page: 0, name: '小 明' };
  expect(buildAppDeepLink('skit', query, 'https://lumo.example//')).toBe(
    'https://lumo.example/web-app/skit?id=7&page=0&name=%E5%B0%8F+%E6%98%8E',
  );
  expect(buildAppDeepLink('/skit', { from: '' })).toMatch(/\/web-app\/skit$/);
  expect(buildSdkCallbackBaseUrl('https://lumo.example/')).toBe('https://lumo.example/__app__/');
});

test('returns Android asset links only if a certificate is configured', () => {
  expect(buildAndroidAssetLinks()).toEqual([]);
  jest.replaceProperty(sharedConfig.android, 'sha256CertFingerprints', ['AB:CD']);
  expect(buildAndroidAssetLinks()[0]?.target).toEqual({
    namespace: 'android_app',
    package_name: 'com.brightkeel.lumochat',
    sha256_cert_fingerprints: ['AB:CD'],
  });
});
