import { createWriteQueue } from './createWriteQueue';

test('runs writes with the same key one after another, but limits the wait for a hanging one', async () => {
  jest.useFakeTimers();
  const queueWrite = createWriteQueue<string>({ maxWaitMs: 5000 });
  const order: string[] = [];
  const write = (name: string, ms: number) => () =>
    new Promise<void>((resolve) => {
      order.push(name);
      setTimeout(resolve, ms);
    });
  void queueWrite('a', write('first', 1000));
  void queueWrite('a', write('second', 60_000));
  void queueWrite('a', write('third', 0));
  void queueWrite('b', write('other', 0));
  await jest.advanceTimersByTimeAsync(0);
  expect(order).toEqual(['first', 'other']);
  await jest.advanceTimersByTimeAsync(1000);
  expect(order).toEqual(['first', 'other', 'second']);
  await jest.advanceTimersByTimeAsync(5000);
  expect(order).toEqual(['first', 'other', 'second', 'third']);
});
