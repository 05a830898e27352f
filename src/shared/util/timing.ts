export const FN_NOOP = () => {};

export function sleep(ms = 0): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms));
}

export async function nextTick<T = void>(callback?: () => T): Promise<Awaited<T> | undefined> {
  await sleep();
  return await callback?.();
}

/** Rejects when the time is up. The operation itself continues. */
export async function withTimeout<T>(
  operation: PromiseLike<T>,
  ms: number,
  message = `操作超时（${ms}ms）`,
): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(message)), ms);
  });
  try {
    return await Promise.race([operation, timeout]);
  } finally {
    clearTimeout(timer);
  }
}

/**
 * Returns a function to call at the start of an async task. The result is a check that returns true
 * until a newer task starts, so that outdated results can be discarded.
 */
export function createInvalidator(): () => () => boolean {
  let newest: object;
  return () => {
    const mine = {};
    newest = mine;
    return () => mine === newest;
  };
}
