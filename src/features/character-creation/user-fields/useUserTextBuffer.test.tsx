import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { createFormFlushController } from '@/features/creation-kit/flush/createFormFlushController';
import { FormFlushProvider } from '@/features/creation-kit/flush/FormFlushProvider';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { useUserTextBuffer } from './useUserTextBuffer';

const controller = createFormFlushController();
const wrapper = ({ children }: { children: ReactNode }) => (
  <FormFlushProvider controller={controller}>{children}</FormFlushProvider>
);
const flushedUserFields = () => controller.flush(CHARACTER_DRAFT_DEFAULT).userFields;

test('typed texts reach the whole draft before their field is left, until another draft is there', async () => {
  const initialProps = {
    userFields: { nickname: '阿岚' } as { nickname: string; introduction?: string },
    draftRevision: 1,
    hideIntroductionField: false,
  };
  const { result, rerender } = await renderHook(useUserTextBuffer, { initialProps, wrapper });
  expect(result.current.texts).toEqual({ nickname: '阿岚' });

  await act(async () => result.current.type({ nickname: '阿岚二世' }));
  await act(async () => result.current.type({ introduction: '船长' }));
  await rerender({ ...initialProps, userFields: { nickname: '别处改的名字' } });
  expect(flushedUserFields()).toMatchObject({ nickname: '阿岚二世', introduction: '船长' });

  await rerender({ ...initialProps, hideIntroductionField: true });
  expect(flushedUserFields().introduction).toBe(CHARACTER_DRAFT_DEFAULT.userFields.introduction);

  await rerender({ ...initialProps, userFields: { nickname: '小满' }, draftRevision: 2 });
  expect(result.current.texts).toEqual({ nickname: '小满' });
  expect(flushedUserFields().nickname).toBe('小满');
});
