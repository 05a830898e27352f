import { renderHook } from '@testing-library/react-native';
import { useKeyboardState } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBottomInset, useBottomPadding } from './systemButtons';

jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: jest.fn() }));

test.each([
  ['three buttons', 48, false, { inset: 48, padding: 58, paddingIfAboveButtons: 10 }],
  [
    'three buttons behind the keyboard',
    48,
    true,
    { inset: 0, padding: 10, paddingIfAboveButtons: 10 },
  ],
  ['a gesture line', 24, false, { inset: 24, padding: 24, paddingIfAboveButtons: 24 }],
  [
    'a gesture line behind the keyboard',
    24,
    true,
    { inset: 0, padding: 10, paddingIfAboveButtons: 10 },
  ],
])('pads the end of a page for %s', async (_, bottom, isKeyboardOpen, expected) => {
  jest.mocked(useSafeAreaInsets).mockReturnValue({ top: 0, left: 0, right: 0, bottom });
  jest.mocked(useKeyboardState).mockReturnValue(isKeyboardOpen);
  const { result } = await renderHook(() => ({
    inset: useBottomInset(),
    padding: useBottomPadding(10),
    paddingIfAboveButtons: useBottomPadding(10, { isAboveSystemButtons: true }),
  }));
  expect(result.current).toEqual(expected);
});
