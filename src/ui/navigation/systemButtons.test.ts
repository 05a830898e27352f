import { renderHook } from '@testing-library/react-native';
import { useKeyboardState } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBottomInset } from './systemButtons';

jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: jest.fn() }));

test.each([
  ['three buttons', 48, false, 48],
  ['three buttons below the keyboard', 48, true, 0],
  ['a gesture line', 24, false, 24],
  ['a gesture line below the keyboard', 24, true, 24],
])('the last row keeps clear of %s', async (_, bottom, isVisible, kept) => {
  jest.mocked(useSafeAreaInsets).mockReturnValue({ top: 0, left: 0, right: 0, bottom });
  jest.mocked(useKeyboardState).mockReturnValue(isVisible);
  const { result } = await renderHook(useBottomInset);
  expect(result.current).toBe(kept);
});
