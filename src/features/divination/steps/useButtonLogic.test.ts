import { act, renderHook } from '@testing-library/react-native';
import { useButtonLogic } from './useButtonLogic';

test.each([
  ['released together count as the shorter hold', 60, [[7]]],
  ['released one after the other count as no hold', 200, []],
])('two buttons %s', async (_name, apartMs, expected) => {
  jest.useFakeTimers();
  const onButtonPressOut = jest.fn();
  const { result } = await renderHook(() => useButtonLogic({ isDual: true, onButtonPressOut }));
  const { handleButtonPressIn, handleButtonPressOut } = result.current;
  handleButtonPressIn(0);
  handleButtonPressIn(1);
  void handleButtonPressOut(0, 7);
  await act(() => jest.advanceTimersByTimeAsync(apartMs));
  void handleButtonPressOut(1, 7.5);
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(onButtonPressOut.mock.calls).toEqual(expected);
});
