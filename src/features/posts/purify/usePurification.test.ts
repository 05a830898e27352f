import { act, renderHook } from '@testing-library/react-native';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { usePurification } from './usePurification';

type Answer = Awaited<ReturnType<Parameters<typeof fakeServer>[0]>>;

const energy = () => useEnergyStore.getState().energy_total;

/**
 * Starts a purification. The server responds to it when the test calls `answer`, and reports `left`
 * as the balance.
 */
async function startPurification({ left, isAnimated }: { left: number; isAnimated: boolean }) {
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1, energy: 20 } });
  let settle: (answer: Answer) => void = () => {};
  fakeServer(({ url }) =>
    url === '/confessions/purify'
      ? new Promise((resolve) => {
          settle = resolve;
        })
      : { data: { user_id: 1, energy: left } },
  );
  const page = { onPurified: jest.fn(), reload: jest.fn() };
  const hook = await renderHook(() => usePurification({ postId: '7', isAnimated, ...page }));
  await act(async () => void hook.result.current.purify());
  return { ...page, ...hook, answer: (given: Answer) => act(async () => settle(given)) };
}

test('reports success only after the server has confirmed', async () => {
  const { onPurified, result, answer } = await startPurification({ left: 5, isAnimated: false });
  expect(energy()).toBe(5);
  expect(onPurified).not.toHaveBeenCalled();
  await answer({});
  expect(onPurified).toHaveBeenCalledTimes(1);
  expect(result.current.stage).toBeUndefined();
});

test('with an animation, reports success when it ends', async () => {
  const { onPurified, result, answer } = await startPurification({ left: 5, isAnimated: true });
  await answer({});
  expect(onPurified).not.toHaveBeenCalled();
  await act(async () => result.current.finish());
  expect(onPurified).toHaveBeenCalledTimes(1);
});

test('hides the animation if the response takes too long, and reports a later success without it', async () => {
  jest.useFakeTimers();
  const { onPurified, result, answer } = await startPurification({ left: 5, isAnimated: true });
  expect(result.current.isAnimationShown).toBe(true);
  await act(() => jest.advanceTimersByTimeAsync(6000));
  expect(result.current.isAnimationShown).toBe(false);
  await answer({});
  expect(onPurified).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('a rejected purification costs nothing and reloads the post', async () => {
  const { onPurified, reload, result, answer } = await startPurification({
    left: 20,
    isAnimated: true,
  });
  await answer({ success: false, error: '忙' });
  expect(energy()).toBe(20);
  expect(reload).toHaveBeenCalledTimes(1);
  expect(onPurified).not.toHaveBeenCalled();
  expect(result.current.stage).toBeUndefined();
});
