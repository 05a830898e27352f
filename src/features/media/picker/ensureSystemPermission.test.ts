import { screen } from '@testing-library/react-native';
import { openSystemSettings } from '@/platform/device/systemSettings';
import { press, renderOverlayHosts, settle } from '@/ui/overlays/renderOverlayHosts';
import { message } from '@/ui/overlays/toast/message';
import { ensureSystemPermission } from './ensureSystemPermission';

jest.mock('@/platform/device/systemSettings');

const granted = { granted: true, canAskAgain: true };
const askable = { granted: false, canAskAgain: true };
const refused = { granted: false, canAskAgain: false };

let isGranted: boolean | undefined;

/**
 * Runs the flow with three states of the permission: at first, after the request, and after the
 * visit to the settings.
 */
async function ensure(first: object, afterRequest = refused, afterSettings = refused) {
  const getPermission = jest.fn().mockResolvedValue(afterSettings).mockResolvedValueOnce(first);
  isGranted = undefined;
  await settle(async () => {
    isGranted = await ensureSystemPermission({
      name: '相机',
      settingsContent: '请在系统设置中允许使用相机',
      deniedMessage: '尚未开启相机权限',
      getPermission,
      requestPermission: async () => afterRequest,
    });
  });
}

beforeEach(async () => {
  jest.useFakeTimers();
  await renderOverlayHosts();
});
afterEach(() => settle(message.destroy));

test.each([
  ['granted before', granted, refused, true],
  ['granted when asked', askable, granted, true],
  ['granted after an earlier refusal', refused, granted, true],
  ['refused for now', askable, askable, false],
])('shows no dialog if the permission was %s', async (_name, first, afterRequest, expected) => {
  await ensure(first, afterRequest);
  expect(isGranted).toBe(expected);
  expect(screen.queryByText('需要相机权限')).toBeNull();
});

test('checks a permanently refused permission again after a visit to the settings', async () => {
  await ensure(askable, refused, granted);
  await press('去设置');
  expect(openSystemSettings).toHaveBeenCalledTimes(1);
  await press('我已设置');
  expect(isGranted).toBe(true);

  await ensure(refused);
  await press('去设置');
  await press('我已设置');
  expect(isGranted).toBe(false);
  expect(screen.getByText('尚未开启相机权限')).toBeOnTheScreen();

  await ensure(refused);
  await press('取消');
  expect(isGranted).toBe(false);
});
