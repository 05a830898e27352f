import { act, renderHook } from '@testing-library/react-native';
import { useCountdown } from './useCountdown';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));

test('counts down to 0 in whole seconds and starts over when started again', async () => {
  const { result } = await renderHook(() => useCountdown());
  const left = () => result.current[0];
  expect(left()).toBe(0);
  await act(async () => result.current[1](2));
  await pass(900);
  await act(async () => result.current[1](2));
  await pass(900);
  expect(left()).toBe(2);
  await pass(100);
  expect(left()).toBe(1);
  await pass(1000);
  await pass(5000);
  expect(left()).toBe(0);
});
