import { isForeground, onForegroundChange } from '@/platform/device/foreground';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEY_PREFIXES } from '@/platform/storage/storageKeys';

export type ThrottledAppTaskOptions = {
  /** Identifies the task in the log and in the storage. */
  id: string;
  /** The minimum time between two successful runs. If it is a function, each check calls it. */
  intervalMs: number | (() => number);
  /** Whether the time of the last successful run is kept when the app is closed. */
  persistLastRun?: boolean;
  /** How often to trigger the task again in the foreground. By default, never. */
  pollIntervalMs?: number;
  /** A run that returns false doesn't count, so the next trigger starts another one. */
  run: () => Promise<unknown>;
};

export type ThrottledAppTask = {
  start: () => void;
  stop: () => void;
  /** Returns whether a run was started, regardless of its result. */
  runNow: () => Promise<boolean>;
};

/**
 * `stop` replaces the state, so that a run that is still in progress can't affect the next start.
 */
type TaskState = { lastRunAt: number | null; isRunning: boolean; restoring?: Promise<void> };

/** Creates a task that runs at start and on each return to the foreground, but not too often. */
export function createThrottledAppTask({
  id,
  intervalMs,
  persistLastRun = false,
  pollIntervalMs = 0,
  run,
}: ThrottledAppTaskOptions): ThrottledAppTask {
  const name = `[throttled-app-task:${id}]`;
  const storageKey = `${STORAGE_KEY_PREFIXES.THROTTLED_APP_TASK}${id}:last_run_at`;
  const createState = (): TaskState => ({ lastRunAt: null, isRunning: false });
  let state = createState();
  let unsubscribe: (() => void) | null = null;
  let timer: ReturnType<typeof setInterval> | undefined;

  const restoreLastRun = async (ownState: TaskState) => {
    try {
      const lastRunAt = Number(await AppStorage.getItem(storageKey));
      if (Number.isFinite(lastRunAt) && lastRunAt > 0) ownState.lastRunAt = lastRunAt;
    } catch (error) {
      console.warn(`${name} 读取 lastRunAt 失败`, error);
    }
  };

  const isThrottled = ({ lastRunAt }: TaskState) => {
    if (lastRunAt === null) return false;
    const interval = typeof intervalMs === 'function' ? intervalMs() : intervalMs;
    const elapsed = Date.now() - lastRunAt;
    // If the device's clock was set back, the task must not wait until the clock has caught up.
    if (elapsed < 0 || elapsed >= interval) return false;
    console.debug(`${name} 节流跳过（距上次检查点 ${elapsed}ms / 间隔 ${interval}ms）`);
    return true;
  };

  const runNow = async () => {
    const ownState = state;
    if (persistLastRun) {
      ownState.restoring ??= restoreLastRun(ownState);
      await ownState.restoring;
    }
    if (ownState !== state || isThrottled(ownState) || ownState.isRunning) return false;
    ownState.isRunning = true;
    try {
      if ((await run()) === false || ownState !== state) return true;
      ownState.lastRunAt = Date.now();
      if (persistLastRun) {
        await AppStorage.setItem(storageKey, String(ownState.lastRunAt)).catch((error) =>
          console.warn(`${name} 写入 lastRunAt 失败`, error),
        );
      }
    } catch (error) {
      console.error(`${name} 执行失败`, error);
    } finally {
      ownState.isRunning = false;
    }
    return true;
  };

  const setPolling = (isOn: boolean) => {
    clearInterval(timer);
    if (isOn && pollIntervalMs > 0) timer = setInterval(runNow, pollIntervalMs);
  };

  return {
    runNow,

    start: () => {
      if (unsubscribe) {
        console.warn(`${name} 已在运行`);
        return;
      }
      unsubscribe = onForegroundChange((isActive) => {
        if (isActive) void runNow();
        setPolling(isActive);
      });
      void runNow();
      setPolling(isForeground());
      console.debug(`${name} 已启动`);
    },

    stop: () => {
      unsubscribe?.();
      unsubscribe = null;
      setPolling(false);
      state = createState();
      console.debug(`${name} 已停止`);
    },
  };
}
