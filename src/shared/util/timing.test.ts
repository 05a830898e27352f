import { PromiseDefer } from './promise-defer';
import { withTimeout } from './timing';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const never = new Promise<never>(() => {});

test('rejects when the time is up', async () => {
  const rejections = [withTimeout(never, 90), withTimeout(never, 90, '太久了')].map(
    (promise) => expect(promise).rejects,
  );
  jest.advanceTimersByTime(90);
  await rejections[0]?.toThrow('操作超时（90ms）');
  await rejections[1]?.toThrow('太久了');
});

test('leaves no timer running if the operation settles in time', async () => {
  await expect(withTimeout(Promise.resolve('好'), 90)).resolves.toBe('好');
  await expect(withTimeout(Promise.reject(new Error('坏')), 90)).rejects.toThrow('坏');
  expect(jest.getTimerCount()).toBe(0);
});

test('a deferred promise keeps its first result and stops its timer', async () => {
  const defer = new PromiseDefer<string>({ timeout: 100 });
  jest.advanceTimersByTime(50);
  expect(defer.isSettled).toBe(false);
  defer.resolve('先');
  defer.resolve('后');
  defer.reject(new Error('晚'));
  expect(defer.isSettled).toBe(true);
  expect(jest.getTimerCount()).toBe(0);
  await expect(defer.promise).resolves.toBe('先');
});

test('a deferred promise that is never settled rejects after its timeout', async () => {
  const defer = new PromiseDefer({ timeout: 100 });
  const outcome = expect(defer.promise).rejects.toThrow('Promise timeout');
  jest.advanceTimersByTime(100);
  await outcome;
  expect(defer.isSettled).toBe(true);
});
