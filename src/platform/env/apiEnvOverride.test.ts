import * as appInfo from '@/platform/device/appInfo';
import { sharedConfig } from '@/shared/config/settings';
import {
  formatApiUrlOverrideLabel,
  isApiEnvOverrideActive,
  resolvePublicServerUrl,
  useApiEnvOverrideStore,
} from './apiEnvOverride';
import { env } from './env';

const setBuildServer = (address: string) => {
  sharedConfig.serverUrls.production = address;
};

beforeEach(() => {
  setBuildServer('https://lumo.example');
  sharedConfig.serverUrls.pre = 'http://127.0.0.1:9000';
});

test("applies the developer's choice at once, but not to public pages", () => {
  const { setOverride } = useApiEnvOverrideStore.getState();
  expect(env.API_URL).toBe('https://lumo.example/api');
  setOverride('pre');
  expect(isApiEnvOverrideActive('pre')).toBe(true);
  expect(env.API_URL).toBe('http://10.0.2.2:9000/api');
  expect(resolvePublicServerUrl()).toBe('https://lumo.example');
  setOverride(null);
  expect(env.API_URL).toBe('https://lumo.example/api');
});

test("doesn't count the build's own server as an override", () => {
  expect(isApiEnvOverrideActive('production')).toBe(false);
  expect(formatApiUrlOverrideLabel('production')).toBe('生产');
  expect(formatApiUrlOverrideLabel(null)).toBe('跟随构建');
});

test.each([
  ['http://localhost', 'http://10.0.2.2'],
  ['http://localhost:9000/a?b', 'http://10.0.2.2:9000/a?b'],
  ['https://localhost.example', 'https://localhost.example'],
  ['localhost', 'localhost'],
])('an emulator reaches %s as %s', (address, reached) => {
  setBuildServer(address);
  expect(resolvePublicServerUrl()).toBe(reached);
});

test('a phone uses a localhost address unchanged', () => {
  jest.spyOn(appInfo, 'isAndroidEmulator').mockReturnValueOnce(false);
  setBuildServer('http://localhost:9000');
  expect(resolvePublicServerUrl()).toBe('http://localhost:9000');
});
