import type { ErrorEvent, ReactNativeOptions } from '@sentry/react-native';
import { env } from '@/platform/env/env';
import { captureException, initialize } from './crashReporting';

const mockClient = {
  init: jest.fn<void, [ReactNativeOptions]>(),
  captureException: jest.fn(),
  withScope: (run: (scope: object) => void) => run(mockScope),
};
const mockScope = {
  setTags: () => mockScope,
  setExtras: () => mockScope,
  setFingerprint: jest.fn(),
};
const mockLoad = jest.fn();
jest.mock('@sentry/react-native', () => {
  mockLoad();
  return mockClient;
});
jest.spyOn(console, 'warn').mockImplementation();
jest.spyOn(console, 'log').mockImplementation();

test("doesn't even load the client without a DSN", () => {
  initialize();
  captureException(new Error('坏了'));
  expect(mockLoad).not.toHaveBeenCalled();
});

describe('with a DSN', () => {
  const send = (cause: unknown, report: Partial<ErrorEvent> = {}) =>
    mockClient.init.mock.lastCall?.[0].beforeSend?.(
      { type: undefined, ...report },
      { originalException: cause },
    );

  beforeAll(() => {
    jest.replaceProperty(env, 'SENTRY_DSN', 'https://key@crash.example/1');
    initialize();
  });

  test.each([
    ['a time-out', false, new Error('timeout of 15000ms exceeded')],
    ['a cancelled call', false, Object.assign(new Error('gone'), { name: 'AbortError' })],
    ['any other error', true, new Error('坏了')],
    ['a thrown text about a time-out', true, 'timeout of 15000ms exceeded'],
  ])('%s is reported: %s', (_, isSent, cause) => {
    expect(send(cause) !== null).toBe(isSent);
  });

  test('removes secrets from every part of a report', () => {
    const report = send(new Error('坏了'), {
      message: 'GET /users/getMe Authorization: Bearer s3cret',
      request: { url: 'https://lumo.example/login?token=s3cret&keyword=s3cret,s3cret&page=2' },
      extra: { response: { data: '{"token":"s3cret","nickname":"小满"}' } },
      contexts: { call: { headers: { Authorization: 's3cret' } } },
    });
    expect(JSON.stringify(report)).not.toContain('s3cret');
    expect(report).toMatchObject({
      request: { url: 'https://lumo.example/login?token=***&keyword=***&page=2' },
      extra: { response: { data: expect.stringContaining('小满') } },
      tags: { platform: 'android' },
    });
  });

  test('wraps a thrown text in an error and leaves the grouping to the service', () => {
    captureException('坏了', { fingerprint: [] });
    expect(mockClient.captureException).toHaveBeenCalledWith(new Error('坏了'));
    expect(mockScope.setFingerprint).not.toHaveBeenCalled();
  });
});
