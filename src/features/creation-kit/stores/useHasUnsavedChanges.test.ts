import { act, renderHook } from '@testing-library/react-native';
import type { SkitDraft } from '@/shared/creation/types';
import { useHasUnsavedChanges } from './useHasUnsavedChanges';
import { useSkitCreateStore } from './useSkitCreateStore';

test('reports unsaved changes after a pause in typing, and none after a save', async () => {
  jest.useFakeTimers();
  const store = useSkitCreateStore;
  const type = (creator_note: string) =>
    act(async () =>
      store.getState().patchDraft((draft): SkitDraft => ({ ...draft, creator_note })),
    );
  const { result } = await renderHook(() => useHasUnsavedChanges(store));
  for (const text of ['雨', '雨夜', '雨夜里']) {
    await type(text);
    await act(async () => jest.advanceTimersByTime(200));
    expect(result.current).toBe(false);
  }
  await act(async () => jest.advanceTimersByTime(200));
  expect(result.current).toBe(true);

  const { draft, startSaving } = store.getState();
  await type('雨夜里的');
  await act(async () => startSaving(draft)());
  expect(result.current).toBe(true);
  await act(async () => startSaving(store.getState().draft)());
  expect(result.current).toBe(false);
});
