import { AppStorage } from '@/platform/storage/AppStorage';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { createThrottledAppTask, type ThrottledAppTaskOptions } from './createThrottledAppTask';

let setForeground = (_isForeground: boolean) => {};
jest.mock('@/platform/device/foreground', () => ({
  isForeground: () => true,
  onForegroundChange: (listener: typeof setForeground) => {
    setForeground = listener;
    return () => {
      setForeground = () => {};
    };
  },
}));

const MINUTE = 60_000;
const NOW = 1_700_000_000_000;
const KEY = 'throttled_app_task:news:last_run_at';

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  for (const level of ['warn', 'error'] as const) jest.spyOn(console, level).mockReturnValue();
});

function makeTask(options: Partial<ThrottledAppTaskOptions> = {}) {
  const run = jest.fn((): Promise<unknown> => Promise.resolve());
  return { run, task: createThrottledAppTask({ id: 'news', intervalMs: MINUTE, run, ...options }) };
}

async function returnToApp(afterMs: number) {
  setForeground(false);
  await jest.advanceTimersByTimeAsync(afterMs);
  setForeground(true);
  await jest.advanceTimersByTimeAsync(0);
}

test('runs at every return to the foreground until a run succeeds, and is throttled after that', async () => {
  const { run, task } = makeTask();
  run.mockResolvedValueOnce(false).mockRejectedValueOnce(new Error('offline'));
  task.start();
  task.start();
  await returnToApp(0);
  await returnToApp(0);
  expect(run).toHaveBeenCalledTimes(3);
  await returnToApp(MINUTE - 1);
  expect(run).toHaveBeenCalledTimes(3);
  await returnToApp(1);
  expect(run).toHaveBeenCalledTimes(4);
  task.stop();
  await returnToApp(MINUTE);
  expect(run).toHaveBeenCalledTimes(4);
});

test("a run that outlasts `stop` doesn't affect the next one", async () => {
  const jobs = [new PromiseDefer(), new PromiseDefer()];
  const { run, task } = makeTask();
  for (const { promise } of jobs) run.mockImplementationOnce(() => promise);
  task.start();
  await returnToApp(0);
  task.stop();
  task.start();
  await returnToApp(0);
  expect(run).toHaveBeenCalledTimes(2);
  jobs[0]?.resolve();
  await returnToApp(MINUTE);
  expect(run).toHaveBeenCalledTimes(2);
  jobs[1]?.resolve();
  await returnToApp(0);
  expect(run).toHaveBeenCalledTimes(2);
  await returnToApp(MINUTE);
  expect(run).toHaveBeenCalledTimes(3);
});

test('pauses the timer while the app is in the background', async () => {
  const { run, task } = makeTask({ intervalMs: 0, pollIntervalMs: MINUTE });
  task.start();
  await jest.advanceTimersByTimeAsync(2 * MINUTE);
  expect(run).toHaveBeenCalledTimes(3);
  await returnToApp(5 * MINUTE);
  expect(run).toHaveBeenCalledTimes(4);
  await jest.advanceTimersByTimeAsync(MINUTE);
  expect(run).toHaveBeenCalledTimes(5);
  task.stop();
  await jest.advanceTimersByTimeAsync(MINUTE);
  expect(run).toHaveBeenCalledTimes(5);
});

test.each([
  [String(NOW - MINUTE + 1), 0],
  [String(NOW - MINUTE), 1],
  [String(NOW + MINUTE), 1],
  ['-5', 1],
  ['昨天', 1],
])('with a stored run at "%s", two triggers start %i runs', async (stored, times) => {
  await AppStorage.setItem(KEY, stored);
  const { run, task } = makeTask({ persistLastRun: true });
  await Promise.all([task.runNow(), task.runNow()]);
  expect(run).toHaveBeenCalledTimes(times);
  expect(await AppStorage.getItem(KEY)).toBe(times ? String(NOW) : stored);
});
