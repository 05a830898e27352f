import * as crashReporting from '@/platform/crash/crashReporting';
import * as device from '@/platform/device/pushService';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import type { AuthData } from '@/shared/account/session';
import type { PushNotificationPermission } from '@/shared/social/push';
import { ensurePushTokenUploaded } from './ensurePushTokenUploaded';
import { clearPushTokenUploadCache } from './pushTokenCache';

const requestPermission = jest.fn(async (): Promise<PushNotificationPermission> => 'granted');
const warning = jest.spyOn(crashReporting, 'captureMessage');
let permission: PushNotificationPermission;
let token: string | null;
let uploads: Record<string, string>[];
let response: () => { success?: boolean };

function signIn(userId: number | null) {
  const session = userId && ({ token: 't', user: { user_id: userId } } as AuthData);
  useGlobalAuthStore.getState().setAuth(session || null);
}

beforeEach(async () => {
  jest.clearAllMocks();
  await AppStorage.clear();
  jest.replaceProperty(device, 'pushService', {
    loadPermission: async () => ({ read: async () => permission, request: requestPermission }),
    loadTaps: jest.fn(),
    findTokenSource: () => (token === null ? null : { getToken: () => token ?? '' }),
  });
  permission = 'granted';
  token = ' T1 ';
  uploads = [];
  response = () => ({});
  fakeServer(({ data }) => {
    uploads.push(JSON.parse(data));
    return response();
  });
  signIn(1);
});

test('neither asks for the permission nor uploads anything while signed out or on an emulator', async () => {
  permission = 'undetermined';
  signIn(null);
  await ensurePushTokenUploaded();
  signIn(1);
  jest.replaceProperty(device, 'pushService', null);
  await ensurePushTokenUploaded();
  expect(requestPermission).not.toHaveBeenCalled();
  expect(uploads).toEqual([]);
});

test('also reports a refused permission and a missing token', async () => {
  permission = 'denied';
  await ensurePushTokenUploaded();
  permission = 'granted';
  token = null;
  await ensurePushTokenUploaded();
  expect(requestPermission).not.toHaveBeenCalled();
  const registration = {
    client_platform: 'android',
    push_channel: 'huawei',
    deviceId: expect.stringMatching(/^SYS_.{16}$/),
  };
  expect(uploads).toEqual([
    { ...registration, notificationPermission: 'denied' },
    { ...registration, notificationPermission: 'granted' },
  ]);
  expect(uploads[1]?.deviceId).toBe(uploads[0]?.deviceId);
  expect(warning).toHaveBeenCalledTimes(1);
});

test('asks and uploads only once if the permission dialog sends the app to the background', async () => {
  permission = 'undetermined';
  requestPermission.mockImplementationOnce(async () => {
    secondCall = ensurePushTokenUploaded();
    return 'granted';
  });
  let secondCall: Promise<void> | undefined;
  await ensurePushTokenUploaded();
  await secondCall;
  expect(requestPermission).toHaveBeenCalledTimes(1);
  expect(uploads).toMatchObject([{ notificationPermission: 'granted', token: 'T1' }]);
});

test('uploads a token again only if the server may no longer have it', async () => {
  await ensurePushTokenUploaded();
  await ensurePushTokenUploaded();
  expect(uploads).toHaveLength(1);

  await clearPushTokenUploadCache(1); // signed out and in again
  await ensurePushTokenUploaded();
  expect(uploads).toHaveLength(2);

  permission = 'denied';
  await ensurePushTokenUploaded();
  permission = 'granted';
  await ensurePushTokenUploaded();
  expect(uploads.map((upload) => upload.token)).toEqual(['T1', 'T1', undefined, 'T1']);
});

test.each([
  ['the server refuses it', false],
  ['another user signs in during the upload', true],
])("a token isn't marked as uploaded when %s", async (_, success) => {
  response = () => {
    if (success) signIn(2);
    return { success };
  };
  await ensurePushTokenUploaded().catch(() => {});
  signIn(1);
  response = () => ({});
  await ensurePushTokenUploaded();
  expect(uploads).toHaveLength(2);
});
