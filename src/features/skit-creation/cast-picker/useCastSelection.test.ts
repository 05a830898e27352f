import { act, renderHook } from '@testing-library/react-native';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { createSkitCharacterCard } from '@/shared/creation/skit/cards';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { useCastSelection } from './useCastSelection';

let mockFocusCount = 0;
jest.mock('expo-router', () => {
  const { useEffect } = jest.requireActual<typeof import('react')>('react');
  return { useFocusEffect: (effect: () => void) => useEffect(effect, [effect, mockFocusCount]) };
});

test('deselects a character that joined the cast while another page was open', async () => {
  const { result, rerender } = await renderHook(() => useCastSelection());
  await act(async () => result.current.onSelect('a'));
  await act(async () => result.current.onSelect('b'));
  expect(result.current.selectedIds).toEqual(['a', 'b']);
  const source = {
    agent_user_id: 'a',
    card: createSkitCharacterCard({ nickname: '甲' }),
    is_owned_blueprint: false,
  };
  await act(async () =>
    useSkitCreateStore
      .getState()
      .patchDraft((draft) => SkitDraftHelper.addCharacterFromAgent(draft, source)),
  );
  mockFocusCount += 1;
  await rerender({});
  expect(result.current.selectedIds).toEqual(['b']);
});
