import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { createFormFlushController } from '@/features/creation-kit/flush/createFormFlushController';
import { FormFlushProvider } from '@/features/creation-kit/flush/FormFlushProvider';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { useHeldText } from './useHeldText';

const controller = createFormFlushController();
const wrapper = ({ children }: { children: ReactNode }) => (
  <FormFlushProvider controller={controller}>{children}</FormFlushProvider>
);
const flush = () => controller.flush(CHARACTER_DRAFT_DEFAULT);

test('a field holds what was typed until the form is flushed, and then nothing', async () => {
  const initialProps = { fieldKey: 'nickname', written: '阿岚', draftRevision: 1 } as const;
  const { result, rerender } = await renderHook(
    (props: Parameters<typeof useHeldText>[0]) => useHeldText(props),
    { initialProps, wrapper },
  );
  expect(flush()).toBe(CHARACTER_DRAFT_DEFAULT);

  await act(async () => result.current.type('阿岚二世'));
  expect(result.current.text).toBe('阿岚二世');
  expect(flush().userFields.nickname).toBe('阿岚二世');
  // The page lies below another one, on which the character is renamed.
  await rerender({ ...initialProps, written: '别处改的名字' });
  expect(result.current.text).toBe('别处改的名字');
  expect(flush()).toBe(CHARACTER_DRAFT_DEFAULT);

  await act(async () => result.current.type('阿岚三世'));
  await rerender({ ...initialProps, written: '小满', draftRevision: 2 });
  expect(result.current.text).toBe('小满');
  expect(flush()).toBe(CHARACTER_DRAFT_DEFAULT);
});
