import { captureException, captureMessage } from '@/platform/crash/crashReporting';
import { readClientPlatform } from '@/platform/device/appInfo';
import { pushService } from '@/platform/device/pushService';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { UserId } from '@/shared/account/session';
import { PushChannel, PushNotificationPermission } from '@/shared/social/push';
import { apiUsersSavePushToken } from './api';
import type { PushService } from './PushService';
import { getOrCreatePushDeviceId } from './pushDeviceId';
import {
  clearPushTokenUploadCache,
  readPushTokenUploadCache,
  writePushTokenUploadCache,
} from './pushTokenCache';

const runningUploads = new Map<UserId, Promise<void>>();

/** Registers this phone for the signed-in user's push messages. */
export async function ensurePushTokenUploaded(): Promise<void> {
  const userId = readUserId();
  if (!userId || !pushService) return;
  // Shares a running upload, because closing the permission dialog returns the app to the
  // foreground, which calls this function again.
  let upload = runningUploads.get(userId);
  if (!upload) {
    upload = register(pushService, userId).finally(() => runningUploads.delete(userId));
    runningUploads.set(userId, upload);
  }
  await upload;
}

async function register(service: PushService, userId: UserId): Promise<void> {
  const deviceId = await getOrCreatePushDeviceId();
  const notificationPermission = await resolvePermission(service, userId);
  if (!notificationPermission) return;
  const isGranted = notificationPermission === PushNotificationPermission.Granted;
  const token = isGranted ? await readToken(service, userId) : '';
  if (token && token === (await readPushTokenUploadCache(userId))) return;
  if (readUserId() !== userId) return;

  // Deletes the cached token first, because the server may delete its own copy even if the response
  // is lost.
  if (!token) await clearPushTokenUploadCache(userId);
  const bodyParams = {
    client_platform: readClientPlatform(),
    push_channel: PushChannel.Huawei,
    notificationPermission,
    token: token || undefined,
    deviceId,
  };
  await apiUsersSavePushToken({ bodyParams });
  if (token) await writePushTokenUploadCache(userId, token);
}

async function resolvePermission(
  service: PushService,
  userId: UserId,
): Promise<PushNotificationPermission | null> {
  let permission: Awaited<ReturnType<PushService['loadPermission']>>;
  try {
    permission = await service.loadPermission();
  } catch (error) {
    const tags = { module: 'push-token', reason: '通知模块不可用' };
    captureException(error, { level: 'warning', tags, extra: { userId } });
    return null;
  }
  const current = await permission.read();
  return current === PushNotificationPermission.Undetermined ? permission.request() : current;
}

/** Returns an empty text if the phone provides no token. */
async function readToken(service: PushService, userId: UserId): Promise<string> {
  const source = service.findTokenSource();
  const token = (await source?.getToken?.())?.trim() ?? '';
  if (!token) {
    const problem = source?.getToken
      ? '华为推送 token 为空'
      : '未编入华为推送 SDK，跳过 token 上报';
    captureMessage(`[PushToken] ${problem}`, 'warning', {
      tags: { module: 'push-token', client_platform: readClientPlatform() },
      extra: { userId },
    });
  }
  return token;
}

function readUserId(): UserId | undefined {
  return useGlobalAuthStore.getState().authData?.user?.user_id;
}
