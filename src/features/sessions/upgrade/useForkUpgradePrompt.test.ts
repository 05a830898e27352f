import { act, renderHook } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { AppStorage } from '@/platform/storage/AppStorage';
import { sleep } from '@/shared/util/timing';
import { cancelDialog, confirmDialog } from '@/ui/overlays/dialog/answerDialog';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useForkUpgradePrompt } from './useForkUpgradePrompt';

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));

const refresh = jest.fn();
const OFFER = {
  upgrade_available: true,
  upgrade_target_version_id: 'v-2',
  upgrade_target_public_version_id: 12,
  current_user_id: 1,
  session_id: 's',
  to_user_id: 'copy',
  on_after_upgrade: refresh,
};

const visit = async (offer: object = {}) => {
  const page = await renderHook(() => useForkUpgradePrompt({ ...OFFER, ...offer }));
  await act(async () => {});
  return page;
};
const shown = () => useDialogStore.getState().options;
const answer = (respond: typeof cancelDialog | typeof confirmDialog) =>
  act(async () => {
    const options = shown();
    if (options) await respond(options);
  });

beforeEach(() => AppStorage.clear());
afterEach(() => act(() => dialog.hide()));

test('offers each new version once, after other dialogs have closed', async () => {
  await act(() => dialog.info({ title: '先来的' }));
  const { unmount } = await visit();
  expect(shown()?.title).toBe('先来的');
  await act(() => dialog.hide());
  expect(shown()).toMatchObject({
    title: '角色版本已更新',
    content:
      '当前角色仍为旧版，最新版本为 v12。同步后立绘/背景、设定等会用于后续对话，历史消息不会改写。',
  });
  await answer(cancelDialog);
  expect(shown()).toBeNull();
  await unmount();

  await visit();
  expect(shown()).toBeNull();
  await visit({ upgrade_target_version_id: 'v-3', fork_last_edited_at: 5, agent_mode: 'skit' });
  expect(shown()).toMatchObject({
    title: '剧本版本已更新',
    content: expect.stringMatching(/不会改写。\n\n升级后，你曾修改过的个性化设定会丢失/),
  });
});

test('offers the upgrade again if the dialog was closed without an answer', async () => {
  const { unmount } = await visit();
  await act(() => dialog.hide());
  await unmount();
  await visit();
  expect(shown()?.title).toBe('角色版本已更新');
});

test('upgrades after confirmation and reloads the session', async () => {
  const requests = fakeServer(() => ({}));
  await visit();
  await answer(confirmDialog);
  expect(JSON.parse(requests[0]?.data)).toEqual({
    sessionId: 's',
    toUserId: 'copy',
    targetVersionId: 'v-2',
  });
  expect(refresh).toHaveBeenCalledTimes(1);
  expect(shown()).toBeNull();
});

test('reloads the session before the dialog closes if the offered version is outdated', async () => {
  const reloaded = jest.fn();
  refresh.mockImplementationOnce(() => sleep(50).then(reloaded));
  fakeServer(() => ({ success: false, error: '这个更新已过期' }));
  await visit();
  await answer(confirmDialog);
  expect(reloaded).toHaveBeenCalledTimes(1);
});

test.each([
  ['took effect', false, 1],
  ['was never processed', true, 0],
])('handles the lost response to an upgrade that %s', async (_, upgrade_available, refreshes) => {
  jest.useFakeTimers();
  refresh.mockClear();
  fakeServer(({ method }) =>
    method === 'get' ? { data: { toUser: { ...OFFER, upgrade_available } } } : { status: 504 },
  );
  await visit();
  await act(async () => {
    const options = shown();
    if (options) void confirmDialog(options);
    await jest.advanceTimersByTimeAsync(40_000);
  });
  expect(refresh).toHaveBeenCalledTimes(refreshes);
  jest.useRealTimers();
});

test('asks nothing while another page covers this one', async () => {
  mockIsFocused = false;
  await visit();
  expect(shown()).toBeNull();
  mockIsFocused = true;
});

test('still offers the upgrade if the stored history is damaged, and then remembers the answer', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  await AppStorage.setItem('shownForkUpgradeTargetIds', '{');
  await visit();
  expect(shown()?.title).toBe('角色版本已更新');
  await answer(cancelDialog);
  await visit();
  expect(shown()).toBeNull();
});
