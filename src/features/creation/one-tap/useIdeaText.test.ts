import { act, renderHook } from '@testing-library/react-native';
import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { AgentMode } from '@/shared/chat/sessions';
import { useIdeaText } from './useIdeaText';

test.each(Object.values(AgentMode))(
  'a closed page of %s knows what was typed since',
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
