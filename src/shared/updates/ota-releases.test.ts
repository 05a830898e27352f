import { sharedConfig } from '@/shared/config/settings';
import {
  applyOtaChannelPublish,
  buildLatestOtaSnapshot,
  buildWorkspaceVersionSnapshot,
  OtaUpdates,
  resetWorkspaceOtaState,
} from './ota-releases';
import { isOtaCompatibleWithAppVersion } from './ota-version';

const FILE = buildWorkspaceVersionSnapshot({
  applePublishedVersion: '1.3.0',
  targetAppVersion: '1.4.0',
  deployPatch: 2,
});

test('each channel numbers its own updates, starting at 1 again after a reset', () => {
  expect(FILE.codebaseRootVersion).toBe('1.4.0-patch.2');
  const production = { channel: 'production', updateId: 'live', publishedAt: 1 } as const;
  const released = applyOtaChannelPublish(FILE, production);
  const once = applyOtaChannelPublish(released, { channel: 'pre', updateId: 'a', publishedAt: 2 });
  const twice = applyOtaChannelPublish(once, { channel: 'pre', updateId: ' b ', publishedAt: 3 });
  expect(twice).toEqual({
    ...FILE,
    ota: {
      production: { seq: 1, updateId: 'live', publishedAt: 1 },
      pre: { seq: 2, updateId: 'b', publishedAt: 3 },
    },
  });
  const reset = { ...twice, ota: resetWorkspaceOtaState() };
  expect(applyOtaChannelPublish(reset, production).ota).toEqual({
    production: { seq: 1, updateId: 'live', publishedAt: 1 },
  });
});

test('the latest update applies to one app version only', () => {
  const snapshot = buildLatestOtaSnapshot({ seq: 3, updateId: 'c' }, '1.4.0', 'pre');
  expect(snapshot).toMatchObject({ otaLabel: '1.4.0-ota.3', publishedAt: null });
  expect(isOtaCompatibleWithAppVersion(snapshot, ' 1.4.0 ')).toBe(true);
  expect(isOtaCompatibleWithAppVersion(snapshot, '1.4.1')).toBe(false);
  expect(isOtaCompatibleWithAppVersion({ targetAppVersion: ' ' }, '')).toBe(false);
});

test.each([undefined, { seq: 0, updateId: 'a' }, { seq: 1, updateId: ' ' }, { seq: 1 }])(
  'returns no update for the record %j',
  (record) => {
    expect(buildLatestOtaSnapshot(record, '1.4.0', 'pre')).toBeNull();
  },
);

test('a build uses the server of its channel and fails without a valid channel', () => {
  jest.replaceProperty(sharedConfig, 'serverUrls', {
    local: 'http://local.example',
    pre: 'https://pre.example',
    production: 'https://live.example',
  });
  const address = 'https://live.example/api/updates/getManifest';
  expect(OtaUpdates.resolveManifestApiUrlForAppBuild(' production ')).toBe(address);
  for (const setting of [undefined, '', 'test']) {
    expect(() => OtaUpdates.resolveManifestApiUrlForAppBuild(setting)).toThrow(
      'EXPO_PUBLIC_UPDATE_CHANNEL',
    );
  }
});

test("an update's storage path contains its channel, version, number and id", () => {
  const bundle = { channel: 'pre', runtimeVersion: '1.4.0', otaSeq: 3, updateId: 'c' };
  const folder = OtaUpdates.buildBundleOssPrefix(bundle);
  expect(OtaUpdates.buildStoredManifestOssKey(folder, 'ios')).toBe(
    'env-pre/ota/pre/1.4.0/ota.3/c/manifest.ios.json',
  );
  for (const otaSeq of [0, 2.5]) {
    expect(() => OtaUpdates.buildBundleOssPrefix({ ...bundle, otaSeq })).toThrow(
      `无效 otaSeq：${otaSeq}`,
    );
  }
  expect(() => OtaUpdates.buildBundleOssPrefix({ ...bundle, channel: 'test' })).toThrow('test');
});
