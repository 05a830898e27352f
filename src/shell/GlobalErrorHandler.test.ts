import { captureException } from '@/platform/crash/crashReporting';
import { env } from '@/platform/env/env';
import { ApiClientError } from '@/platform/server/ApiClientError';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { nextTick } from '@/shared/util/timing';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { systemAlert } from '@/ui/overlays/systemAlert';
import { GlobalErrorHandler } from './GlobalErrorHandler';

jest.mock('@/ui/overlays/systemAlert');
let mockIsReachable = false;
jest.mock('@/platform/device/webPage', () => ({
  webPage: { isReachable: async () => mockIsReachable },
}));
jest.mock('@/platform/crash/crashReporting', () => ({
  ...jest.requireActual('@/platform/crash/crashReporting'),
  captureException: jest.fn(),
}));

beforeEach(() => {
  jest.replaceProperty(env, 'IS_DEV', false);
  jest.clearAllMocks();
  for (const level of ['warn', 'error'] as const) {
    jest.spyOn(console, level).mockReturnValue();
  }
});

const rejectWith = (reason: unknown) =>
  GlobalErrorHandler.catchUnhandledPromiseRejection({ reason, preventDefault: () => {} });

test.each([
  ['a failed server call', new ApiClientError('余额不足')],
  ['a lost connection', new Error('AxiosError: Network Error')],
  ['a cancelled image selection', 'User cancelled image selection'],
  ['a refused wake lock', new DOMException('Permission denied', 'NotAllowedError')],
  ["a font that can't load offline", new DOMException('A network error occurred.', 'NetworkError')],
])('%s is neither reported nor shown', (_name, reason) => {
  rejectWith(reason);
  expect(captureException).not.toHaveBeenCalled();
  expect(systemAlert).not.toHaveBeenCalled();
});

test('reports an uncaught string as an error and shows one alert', () => {
  rejectWith('draft is gone');
  expect(captureException).toHaveBeenCalledWith(
    new Error('draft is gone'),
    expect.objectContaining({
      level: 'error',
      tags: { errorSource: 'promise', errorType: 'Error' },
    }),
  );
  expect(systemAlert).toHaveBeenCalledTimes(1);
  expect(systemAlert).toHaveBeenCalledWith(
    'Error',
    'A network or async task error occurred.',
    expect.anything(),
  );
});

test('asks for a reload once if a new deployment has removed scripts, but not while offline', async () => {
  const missingScript = new Error('Loading module /_expo/skit.js failed.');
  rejectWith(missingScript);
  await nextTick();
  expect(useDialogStore.getState().visible).toBe(false);
  mockIsReachable = true;
  rejectWith(missingScript);
  await nextTick();
  const { options } = useDialogStore.getState();
  rejectWith(missingScript);
  await nextTick();
  expect(options?.title).toBe('页面资源已过期');
  expect(useDialogStore.getState().options).toBe(options);
  expect(systemAlert).not.toHaveBeenCalled();
});

test.each([
  ['ends the app during the start', true],
  ["doesn't end a running app", false],
])('an uncaught error %s', (_name, isStarting) => {
  useGlobalAuthStore.getState().setLoading(isStarting);
  const previousHandler = jest.fn();
  ErrorUtils.setGlobalHandler(previousHandler);
  GlobalErrorHandler.initialize();
  const error = new TypeError('x is undefined');
  ErrorUtils.getGlobalHandler()(error, true);
  expect(previousHandler).toHaveBeenCalledWith(error, isStarting);
  expect(captureException).toHaveBeenCalledWith(error, expect.objectContaining({ level: 'fatal' }));
  expect(systemAlert).toHaveBeenCalledTimes(1);
});
