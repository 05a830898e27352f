import { Linking } from 'react-native';
import { packageCache } from '@/platform/device/packageCache';
import { PromiseDefer } from '@/shared/util/promise-defer';
import {
  confirmAndInstallAndroidApk,
  fetchAndroidApkIfNeeded,
  isAndroidApkReady,
  readPendingApkDebugInfo,
} from './pendingApk';

/** An empty ZIP archive, which consists only of its end record. */
const COMPLETE_ARCHIVE = new Uint8Array(22);
COMPLETE_ARCHIVE.set([0x50, 0x4b, 5, 6]);

type Transfer = { url: string; arrived: PromiseDefer<Uint8Array> };
let transfers: Transfer[] = [];
let stored: { uri: string; note: string } | null = null;

jest.mock('@/platform/device/packageCache', () => ({
  packageCache: {
    read: async () => stored,
    clear: async () => {
      stored = null;
    },
    open: async () => {},
    download: async (url: string) => {
      const arrived = new PromiseDefer<Uint8Array>();
      transfers.push({ url, arrived });
      const end = await arrived.promise;
      return { size: end.length, end };
    },
    store: async (note: string) => {
      stored = { uri: 'file:///pending.apk', note };
    },
    deleteDownload: async () => {},
    install: jest.fn(async () => {}),
  },
}));

const apkOf = (targetVersion: string) => ({
  targetVersion,
  apkUrl: `https://cdn.example/${targetVersion}.apk`,
});
const settle = () => jest.advanceTimersByTimeAsync(0);

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockReturnValue();
  transfers = [];
  stored = null;
});

test('downloads each version once, one after another, and keeps only the last one', async () => {
  const fetches = ['2.0.0', '2.0.0', '2.1.0'].map((version) =>
    fetchAndroidApkIfNeeded(apkOf(version)),
  );
  await settle();
  expect(transfers).toHaveLength(1);
  expect(await isAndroidApkReady('2.0.0')).toBe(false);
  transfers[0]?.arrived.resolve(COMPLETE_ARCHIVE);
  await settle();
  expect(transfers.map(({ url }) => url)).toEqual(['2.0.0', '2.1.0'].map((v) => apkOf(v).apkUrl));
  transfers[1]?.arrived.resolve(COMPLETE_ARCHIVE);
  expect(await Promise.all(fetches)).toMatchObject([
    { ready: true },
    { ready: true },
    { ready: true },
  ]);
  expect(await isAndroidApkReady('2.0.0')).toBe(false);
  expect(await fetchAndroidApkIfNeeded(apkOf('2.1.0'))).toMatchObject({ ready: true });
  expect(transfers).toHaveLength(2);
});

test('deletes an incomplete download, but finishes a slow one', async () => {
  const broken = fetchAndroidApkIfNeeded(apkOf('2.0.0'));
  await settle();
  transfers[0]?.arrived.resolve(COMPLETE_ARCHIVE.subarray(1));
  expect(await broken).toEqual({ ready: false, errorMessage: '下载安装包失败，请稍后重试' });

  const slow = fetchAndroidApkIfNeeded(apkOf('2.0.0'));
  await jest.advanceTimersByTimeAsync(180_000);
  expect(await slow).toEqual({ ready: false, errorMessage: '下载安装包超时，请检查网络后重试' });
  const later = fetchAndroidApkIfNeeded(apkOf('2.0.0'));
  transfers[1]?.arrived.resolve(COMPLETE_ARCHIVE);
  expect(await later).toMatchObject({ ready: true });
  expect(transfers).toHaveLength(2);
});

test.each([
  ['https://cdn.example/a.apk', 1],
  ['http://localhost:9000/a.apk', 1],
  ['http://10.0.2.2:9000/a.apk', 1],
  ['http://cdn.example/a.apk', 0],
  ['http://localhost.example/a.apk', 0],
  ['a.apk', 0],
])('requests %s %i times', async (apkUrl, times) => {
  const result = fetchAndroidApkIfNeeded({ targetVersion: '2.0.0', apkUrl });
  await settle();
  expect(transfers).toHaveLength(times);
  transfers[0]?.arrived.reject(new Error('offline'));
  expect(await result).toMatchObject({ ready: false });
});

test.each(['{"version":" "}', '{"downloaded_at":1}', '{'])(
  'deletes a package with the invalid note %s',
  async (note) => {
    stored = { uri: 'file:///pending.apk', note };
    expect(await readPendingApkDebugInfo()).toBeNull();
    expect(stored).toBeNull();
  },
);

test('opens the store, or else the download address, if the installer does not open', async () => {
  stored = { uri: 'file:///pending.apk', note: '{"version":"2.0.0"}' };
  const target = apkOf('2.0.0');
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  await confirmAndInstallAndroidApk({ ...target, storeUrl: 'market://lumo' });
  expect(openURL).not.toHaveBeenCalled();

  jest.mocked(packageCache.install).mockRejectedValue(new Error('no activity'));
  await confirmAndInstallAndroidApk({ ...target, storeUrl: ' ' });
  expect(openURL.mock.calls).toEqual([[target.apkUrl]]);

  openURL.mockRejectedValue(new Error('no activity'));
  await expect(
    confirmAndInstallAndroidApk({ ...target, storeUrl: 'market://lumo' }),
  ).rejects.toThrow('无法打开安装包，请稍后重试');
  expect(openURL.mock.calls.slice(1)).toEqual([['market://lumo'], [target.apkUrl]]);
});
