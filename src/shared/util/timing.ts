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
 * Lets an async function detect that it has been called again. Each call first runs the returned
 * function. The result is a function that returns false once a newer call has started.
 */
export function createInvalidator(): () => () => boolean {
  let newest: object;
  return () => {
    const mine = {};
    newest = mine;
    return () => mine === newest;
  };
}
