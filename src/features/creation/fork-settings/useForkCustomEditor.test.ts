import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useForkStore } from '@/features/creation-kit/stores/useForkStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { toForkSettings } from '@/shared/creation/fork-settings';
import type { CharacterDraft } from '@/shared/creation/types';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { confirmDialog } from '@/ui/overlays/dialog/answerDialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useForkCustomEditor } from './useForkCustomEditor';

jest.mock('expo-router', () => ({
  useNavigation: () => ({ isFocused: () => true }),
  useFocusEffect: jest.requireActual<typeof import('react')>('react').useEffect,
}));

const named = (nickname: string): CharacterDraft => ({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, nickname },
});
/** The names of the copies on the server, by id. */
let names: Record<string, string>;
let isDown: boolean;
const slow = new Map<string, PromiseDefer<void>>();

beforeEach(() => {
  names = { 1: '阿初', 2: '小满' };
  isDown = false;
  slow.clear();
  fakeServer(async ({ method, params, data }) => {
    const { forkUserId } = params;
    await slow.get(forkUserId)?.promise;
    if (isDown) return { status: 500 };
    if (method === 'post') names[forkUserId] = JSON.parse(data).settings.userFields.nickname;
    return { data: { settings: toForkSettings(named(names[forkUserId] ?? '')), nickname: '' } };
  });
});

const name = () => useForkStore.getState().draft.userFields.nickname;
const openPage = async (forkUserId: string) => {
  const page = await renderHook(() => useForkCustomEditor({ forkUserId, onClose: () => {} }));
  if (!slow.has(forkUserId)) await waitFor(() => expect(page.result.current.loading).toBe(false));
  return page;
};

test('asks before overwriting settings that another device has saved', async () => {
  const { result } = await openPage('1');
  await act(async () => result.current.patchDraft({ userFields: { nickname: '这里的' } }));
  names[1] = '别处的';
  await act(async () => void result.current.handleSaveSettings());
  await waitFor(() => expect(useDialogStore.getState().options?.title).toBe('作品在别处更新过'));
  expect(names[1]).toBe('别处的');
  await act(async () => confirmDialog(useDialogStore.getState().options ?? {}));
  await waitFor(() => expect(useDialogStore.getState().options?.title).toBe('设定已保存'));
  expect(names[1]).toBe('这里的');
});

test('does not apply a late response to the copy that was opened next', async () => {
  const response = new PromiseDefer<void>();
  slow.set('1', response);
  const { unmount } = await openPage('1');
  await unmount();
  const { result } = await openPage('2');
  await act(async () => response.resolve());
  expect([name(), result.current.loading]).toEqual(['小满', false]);
});

test('opens a copy with its unsaved text while the server is down', async () => {
  const { result, unmount } = await openPage('2');
  await act(async () => result.current.patchDraft({ userFields: { nickname: '没存的' } }));
  await unmount();
  isDown = true;
  const again = await openPage('2');
  expect(again.result.current).toMatchObject({ hasFailed: false, nickname: '没存的' });
});
