import { act, renderHook } from '@testing-library/react-native';
import { useCountdown } from './useCountdown';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const passTime = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));

test('counts down to 0 in whole seconds and starts over when started again', async () => {
  const { result } = await renderHook(() => useCountdown());
  const secondsLeft = () => result.current[0];
  expect(secondsLeft()).toBe(0);
  await act(async () => result.current[1](2));
  await passTime(900);
  await act(async () => result.current[1](2));
  await passTime(900);
  expect(secondsLeft()).toBe(2);
  await passTime(100);
  expect(secondsLeft()).toBe(1);
  await passTime(1000);
  await passTime(5000);
  expect(secondsLeft()).toBe(0);
});

test('includes the time during which the timers of a phone were paused', async () => {
  const { result } = await renderHook(() => useCountdown(60));
  jest.setSystemTime(Date.now() + 40_000);
  await passTime(1000);
  expect(result.current[0]).toBe(19);
});
