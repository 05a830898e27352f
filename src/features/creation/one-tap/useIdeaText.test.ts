import { act, renderHook } from '@testing-library/react-native';
import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';
import { useIdeaText } from './useIdeaText';

test.each(Object.values(AgentMode))(
  'reads the latest idea for a %s even from a closed page',
  async (mode) => {
    const entry = CreationAutoGenerateEntry.Generate;
    const open = () => renderHook(() => useIdeaText({ mode, entry, isModify: false }));
    const closed = await open();
    await closed.unmount();
    const reopened = await open();
    await act(async () => reopened.result.current.setIdeaText('雨夜的书店'));
    expect(closed.result.current.readIdeaText()).toBe('雨夜的书店');
  },
);

test.each([
  [false, '雨夜的书店'],
  [true, ''],
])('if `isModify` is %s, a story draft stores the idea "%s"', async (isModify, kept) => {
  useSkitCreateStore.getState().startNew({ forceEmpty: true });
  const entry = CreationAutoGenerateEntry.Generate;
  const { result } = await renderHook(() => useIdeaText({ mode: AgentMode.Skit, entry, isModify }));
  await act(async () => result.current.setIdeaText('雨夜的书店'));
  expect(result.current.ideaText).toBe('雨夜的书店');
  expect(useSkitCreateStore.getState().draft.profile.idea.text).toBe(kept);
});
