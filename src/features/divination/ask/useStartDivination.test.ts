import { act, renderHook } from '@testing-library/react-native';
import { router } from 'expo-router';
import { fakeServer } from '@/platform/server/fakeServer';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { cancelDialog, confirmDialog } from '@/ui/overlays/dialog/answerDialog';
import { type DialogOptions, useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useDivinationStore } from '../session/useDivinationStore';
import { useStartDivination } from './useStartDivination';

jest.mock('expo-router', () => ({
  router: { navigate: jest.fn() },
  useNavigation: () => ({ isFocused: () => true, getState: () => undefined }),
  useRoute: () => ({ key: 'ask' }),
}));

test.each([
  ['opens its first step', () => {}, 'new', 1],
  [
    "doesn't replace another one once its dialog is closed",
    (guide: DialogOptions) => {
      cancelDialog(guide);
      useDivinationStore.getState().startNewSession('other', '下个月去哪里旅行？');
    },
    'other',
    0,
  ],
])('a new divination %s', async (_, meanwhile, divinationId, openedPageCount) => {
  jest.mocked(router.navigate).mockClear();
  const response = new PromiseDefer<object>();
  fakeServer(() => response.promise);
  const { result } = await renderHook(useStartDivination);
  await act(() => result.current.startDivination('今年适合换一份工作吗？'));
  const guide = useDialogStore.getState().options as DialogOptions;
  await act(async () => void confirmDialog(guide));
  await act(async () => meanwhile(guide));
  await act(async () => response.resolve({ data: { divination_id: 'new' } }));
  expect(useDivinationStore.getState().currentSession).toMatchObject({ divinationId });
  expect(router.navigate).toHaveBeenCalledTimes(openedPageCount);
});
