import { renderHook } from '@testing-library/react-native';
import { KeyboardController, useKeyboardState } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBottomInset, useBottomPadding } from './systemButtons';

jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: jest.fn() }));

test.each([
  ['three buttons', 48, 0, { inset: 48, padding: 58, paddingIfAboveButtons: 10 }],
  [
    'three buttons behind the keyboard',
    48,
    300,
    { inset: 0, padding: 10, paddingIfAboveButtons: 10 },
  ],
  ['a gesture line', 24, 0, { inset: 24, padding: 24, paddingIfAboveButtons: 24 }],
  [
    'a gesture line behind the keyboard',
    24,
    300,
    { inset: 0, padding: 10, paddingIfAboveButtons: 10 },
  ],
])('pads the end of a page for %s', async (_, bottom, height, expected) => {
  jest.mocked(useSafeAreaInsets).mockReturnValue({ top: 0, left: 0, right: 0, bottom });
  // A floating keyboard is visible, but its height is 0.
  const keyboard = { ...KeyboardController.state(), isVisible: true, height };
  jest.mocked(useKeyboardState).mockImplementation((select) => select?.(keyboard));
  const { result } = await renderHook(() => ({
    inset: useBottomInset(),
    padding: useBottomPadding(10),
    paddingIfAboveButtons: useBottomPadding(10, { isAboveSystemButtons: true }),
  }));
  expect(result.current).toEqual(expected);
});
