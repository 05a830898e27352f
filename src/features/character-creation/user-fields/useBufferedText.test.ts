import { act, renderHook } from '@testing-library/react-native';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CollectText } from '../form/useCharacterForm';
import { useBufferedText } from './useBufferedText';

let collectText: CollectText;
const registerField = (registered: CollectText) => {
  collectText = registered;
  return () => {};
};
const flush = () => collectText(CHARACTER_DRAFT_DEFAULT);

test('buffers typed text only until the form is flushed', async () => {
  const field = { registerField, fieldKey: 'nickname' } as const;
  const initialProps = { ...field, draftText: '阿岚', draftRevision: 1 };
  const { result, rerender } = await renderHook(
    (props: Parameters<typeof useBufferedText>[0]) => useBufferedText(props),
    { initialProps },
  );
  expect(flush()).toBe(CHARACTER_DRAFT_DEFAULT);

  await act(async () => result.current.type('阿岚二世'));
  expect(result.current.text).toBe('阿岚二世');
  expect(collectText(CHARACTER_DRAFT_DEFAULT, true).userFields.nickname).toBe('阿岚二世');
  expect(flush().userFields.nickname).toBe('阿岚二世');
  // The character is renamed on another page that covers this one.
  await rerender({ ...initialProps, draftText: '别处改的名字' });
  expect(result.current.text).toBe('别处改的名字');
  expect(flush()).toBe(CHARACTER_DRAFT_DEFAULT);

  await act(async () => result.current.type('阿岚三世'));
  await rerender({ ...initialProps, draftText: '小满', draftRevision: 2 });
  expect(result.current.text).toBe('小满');
  expect(flush()).toBe(CHARACTER_DRAFT_DEFAULT);
});
