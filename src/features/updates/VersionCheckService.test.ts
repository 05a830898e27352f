import { screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { env } from '@/platform/env/env';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { ClientUpdateAction, type ClientUpdateStatus } from '@/shared/updates/client-update';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { press, renderOverlayHosts, settle } from '@/ui/overlays/renderOverlayHosts';
import { VersionCheckService } from './VersionCheckService';

let setForeground = (_isForeground: boolean) => {};
jest.mock('@/platform/device/foreground', () => ({
  isForeground: () => true,
  onForegroundChange: (listener: typeof setForeground) => {
    setForeground = listener;
    return () => {};
  },
}));

jest.mock('@/platform/device/updateRuntime', () => ({
  updateRuntime: {
    running: { id: 'old', channel: null, extra: {}, isEmbedded: false, isEmergencyLaunch: false },
    check: async () => ({ isAvailable: false, reason: 'updatePreviouslyFailed' }),
  },
}));

const HOUR = 3_600_000;
const STORE_UPDATE: ClientUpdateStatus = {
  currentVersion: '1.0.0',
  needsForceUpdate: false,
  needsSoftUpdate: true,
  updateAction: ClientUpdateAction.AppStore,
  latestStoreVersion: '1.1.0',
  appStoreUrl: 'market://lumo',
};
const OFFER = '已发布新版本 1.1.0（当前 1.0.0）。建议尽快更新，以获得最佳体验。';

let requests: ReturnType<typeof fakeServer>;
let update: ClientUpdateStatus | null;
const returnToApp = () => settle(() => setForeground(true));

beforeEach(async () => {
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  for (const level of ['warn', 'error'] as const) jest.spyOn(console, level).mockReturnValue();
  jest.replaceProperty(env, 'IS_DEV', false);
  jest.spyOn(Linking, 'openURL').mockResolvedValue();
  useGlobalAuthStore.getState().setInitialized(true);
  await AppStorage.setItem(STORAGE_KEYS.APP_FIRST_OPEN_AT, '1');
  update = STORE_UPDATE;
  requests = fakeServer(() => ({ data: { update, checkIntervalMs: HOUR } }));
  await renderOverlayHosts();
});
afterEach(async () => {
  await settle(dialog.hide);
  VersionCheckService.stop();
});

test('offers an update again after each refusal, but not right after the user has accepted it', async () => {
  await settle(VersionCheckService.start);
  await press('稍后再说');
  await returnToApp();
  await settle(() => dialog.info({ title: '别的事' }));
  await settle(dialog.hide);
  await returnToApp();
  await settle(dialog.hide);
  await returnToApp();
  expect(requests).toHaveLength(4);
  await press('立即更新');
  expect(Linking.openURL).toHaveBeenCalledWith('market://lumo');
  await returnToApp();
  expect(requests).toHaveLength(4);
  expect(screen.queryByText(OFFER)).toBeNull();
  await settle(() => jest.advanceTimersByTimeAsync(HOUR));
  await returnToApp();
  expect(screen.getByText(OFFER)).toBeOnTheScreen();
});

test('offers an update only after another open dialog has closed', async () => {
  await settle(() => dialog.info({ title: '别的事' }));
  await settle(VersionCheckService.start);
  expect(screen.queryByText(OFFER)).toBeNull();
  await press('确定');
  await settle(() => jest.advanceTimersByTimeAsync(1200));
  expect(screen.getByText(OFFER)).toBeOnTheScreen();
});

test("falls back to the server's next update if the device rejects an over-the-air update", async () => {
  const ota = { updateAction: ClientUpdateAction.OtaReload, latestOtaUpdateId: 'new' };
  const plans = [{ ...STORE_UPDATE, ...ota }, STORE_UPDATE];
  requests = fakeServer(() => ({ data: { update: plans.shift(), checkIntervalMs: HOUR } }));
  await settle(VersionCheckService.start);
  expect(screen.getByText(OFFER)).toBeOnTheScreen();
  expect(requests.map(({ headers }) => headers['x-ota-skipped-update-id'])).toEqual([
    undefined,
    'new',
  ]);
  await press('稍后再说');

  plans.push({ ...STORE_UPDATE, ...ota }, { ...STORE_UPDATE, needsSoftUpdate: false });
  await expect(VersionCheckService.checkVersionManually()).rejects.toThrow('热更新曾启动失败');
});

test('opens no second update dialog while the first one is open', async () => {
  await settle(VersionCheckService.start);
  await settle(VersionCheckService.checkVersionManually);
  await press('稍后再说');
  await settle(() => jest.advanceTimersByTimeAsync(1200));
  expect(screen.queryByText(OFFER)).toBeNull();
});

test('postpones updates for an hour after the first one is due, even required ones', async () => {
  await AppStorage.removeItem(STORAGE_KEYS.APP_FIRST_OPEN_AT);
  update = { ...STORE_UPDATE, needsSoftUpdate: false, needsForceUpdate: true };
  await settle(VersionCheckService.start);
  await settle(() => jest.advanceTimersByTimeAsync(HOUR - 2000));
  await returnToApp();
  expect(screen.queryByText('需要更新')).toBeNull();
  await settle(() => jest.advanceTimersByTimeAsync(2000));
  await returnToApp();
  expect(screen.getByText('需要更新')).toBeOnTheScreen();
  expect(screen.queryByText('稍后再说')).toBeNull();
});

test('offers an update even if the clock was wrong at the first start or the storage is full', async () => {
  await AppStorage.setItem(STORAGE_KEYS.APP_FIRST_OPEN_AT, String(Date.now() + 1000 * HOUR));
  await settle(VersionCheckService.start);
  expect(screen.getByText(OFFER)).toBeOnTheScreen();
  await press('稍后再说');
  await AppStorage.removeItem(STORAGE_KEYS.APP_FIRST_OPEN_AT);
  jest.spyOn(AppStorage, 'setItem').mockRejectedValue(new Error('quota exceeded'));
  await settle(() => jest.advanceTimersByTimeAsync(HOUR));
  await returnToApp();
  expect(screen.getByText(OFFER)).toBeOnTheScreen();
});
