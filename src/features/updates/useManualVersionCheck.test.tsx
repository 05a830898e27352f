import { renderHook, screen } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { ClientUpdateAction } from '@/shared/updates/client-update';
import { renderOverlayHosts, settle } from '@/ui/overlays/renderOverlayHosts';
import { useManualVersionCheck } from './useManualVersionCheck';

const CURRENT = {
  currentVersion: '1.0.0',
  needsForceUpdate: false,
  needsSoftUpdate: false,
  updateAction: ClientUpdateAction.AppStore,
};
const DUE = { ...CURRENT, needsSoftUpdate: true, latestStoreVersion: '1.1.0' };

jest.mock('@/platform/device/packageCache', () => ({
  packageCache: {
    read: async () => null,
    clear: async () => {},
    open: async () => {},
    deleteDownload: async () => {},
  },
}));

beforeEach(() => {
  jest.useFakeTimers();
  useGlobalAuthStore.getState().setInitialized(true);
  jest.spyOn(console, 'warn').mockReturnValue();
});

test.each([
  [{ data: { update: CURRENT } }, '当前已是最新版本'],
  [{ data: { update: null } }, '检查更新失败：当前平台暂不支持版本检测'],
  [{ success: false, error: '维护中' }, '检查更新失败：维护中'],
  [
    { data: { update: { ...DUE, appStoreUrl: 'market://lumo' } } },
    '已发布新版本 1.1.0（当前 1.0.0）。建议尽快更新，以获得最佳体验。',
  ],
  [{ data: { update: DUE } }, '检查更新失败：缺少 App Store 链接'],
  [
    {
      data: {
        update: {
          ...DUE,
          updateAction: ClientUpdateAction.ApkInstall,
          latestApkVersion: '1.1.0',
          apkUrl: 'http://cdn.example/lumo.apk',
        },
      },
    },
    '检查更新失败：下载安装包失败，请稍后重试',
  ],
])('the response %j shows "%s"', async (response, text) => {
  const requests = fakeServer(() => response);
  const { result } = await renderHook(useManualVersionCheck);
  await renderOverlayHosts();
  await settle(() => {
    void result.current.handleCheckUpdate();
    void result.current.handleCheckUpdate();
  });
  expect(screen.getByText(text)).toBeOnTheScreen();
  expect(requests).toHaveLength(1);
  expect(result.current.checkingUpdate).toBe(false);
});
