import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { notice } from '@/platform/notice';
import { fakeServer } from '@/platform/server/fakeServer';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useCreationPublishMeta } from './useCreationPublishMeta';

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));

const store = useCharacterCreateStore;
const named = (nickname: string): CharacterDraft => ({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, nickname },
});
const open = (targetUserId: string) =>
  store.getState().openForEdit({ draft: named('原来'), targetUserId });
const type = () => store.getState().patchDraft(() => named('没存'));
const isAsked = () => useDialogStore.getState().visible;

test.each([
  ['an editor without changes loads the new text', () => {}, {}, ['别处', false]],
  ['an author with unsaved text is asked', type, {}, ['没存', true]],
  ['a locked editor keeps its text', () => {}, { isLocked: true }, ['原来', false]],
  ['a work opened in the meantime stays unchanged', () => open('another'), {}, ['原来', false]],
])(
  'after a save on another device, when the page comes to the front: %s',
  async (caseName, change, lock, outcome) => {
    useDialogStore.getState().hideDialog();
    mockIsFocused = true;
    let response: Promise<object> = Promise.resolve({ data: { draft: named('原来') } });
    fakeServer(() => response);
    open(caseName);
    const { rerender } = await renderHook(() =>
      useCreationPublishMeta(caseName, { store, isLocked: false, ...lock }),
    );
    mockIsFocused = false;
    await rerender({});
    const late = new PromiseDefer<object>();
    response = late.promise;
    mockIsFocused = true;
    await rerender({});
    await act(async () => change());
    await act(async () => late.resolve({ data: { draft: named('别处') } }));
    expect([store.getState().draft.userFields.nickname, isAsked()]).toEqual(outcome);
  },
);

test('a load that fails during a write causes no message, because the write reloads the state', async () => {
  const error = jest.spyOn(notice, 'error').mockReturnValue();
  fakeServer(({ params }) => ({ success: false, error: params.targetUserId }));
  await renderHook(() => useCreationPublishMeta('during a write', { store, isLocked: true }));
  await renderHook(() => useCreationPublishMeta('later', { store, isLocked: false }));
  await waitFor(() => expect(error).toHaveBeenCalledWith('later'));
  expect(error).toHaveBeenCalledTimes(1);
});
