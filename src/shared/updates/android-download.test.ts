import { ServerEnv } from '@/shared/config/server-env';
import { sharedConfig } from '@/shared/config/settings';
import { AndroidDownload } from './android-download';
import { OfficialDownload } from './official-download';

const FOLDER = 'https://media.example/env-pre/releases/android';

beforeEach(() => {
  jest.replaceProperty(sharedConfig, 'cdnUrl', 'https://media.example');
});

test('the download page links to the package while no store lists the app', () => {
  const apkUrl = `${FOLDER}/lumo-1.4.0.apk`;
  expect(OfficialDownload.getSiteContext(ServerEnv.Pre, 'pre', '1.4.0')).toMatchObject({
    appStoreUrl: expect.stringMatching(/\/cn\/app\/id\d+$/),
    webAppUrl: `${sharedConfig.serverUrls.pre}/web-app`,
    androidDownload: { apkUrl, versionLabel: '1.4.0' },
    androidFallbackUrl: apkUrl,
  });
  expect(() => AndroidDownload.getApkUrl('test', '1.4.0')).toThrow('test');
});

function mockResponse(body: string, status = 200) {
  return jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(body, { status }));
}

test('the pointer file contains the current version, if there is one', async () => {
  const body = AndroidDownload.buildCurrentPointerBody(' 1.4.0 ');
  expect(body).toBe('{\n  "version": "1.4.0"\n}\n');
  const fetchMock = mockResponse(body);
  await expect(AndroidDownload.fetchCurrentPointerVersion('pre')).resolves.toBe('1.4.0');
  expect(fetchMock).toHaveBeenCalledWith(`${FOLDER}/current.json`);
  mockResponse('', 404);
  await expect(AndroidDownload.fetchCurrentPointerVersion('pre')).resolves.toBeUndefined();
});

test.each([
  ['', 503, `读取 Android CDN 指针失败：HTTP 503（${FOLDER}/current.json）`],
  ['[]', 200, 'Android CDN current.json 格式无效'],
  ['{"version":" "}', 200, 'Android CDN current.json 缺少 version'],
  ['{"version":14}', 200, 'Android CDN current.json 缺少 version'],
])('rejects the pointer file "%s" with status %d', async (body, status, message) => {
  mockResponse(body, status);
  await expect(AndroidDownload.fetchCurrentPointerVersion('pre')).rejects.toThrow(message);
});
