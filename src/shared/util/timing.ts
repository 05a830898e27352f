export const FN_NOOP = () => {};

export function sleep(ms = 0): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms));
}

export async function nextTick<T = void>(callback?: () => T): Promise<Awaited<T> | undefined> {
  await sleep();
  return await callback?.();
}

/** Stops waiting when the time is up; the operation itself runs on. */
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
 * For calls of which only the newest counts. Each call takes a ticket and asks it after every
 * `await`: it says false once a newer one has been taken.
 */
export function createTickets(): () => () => boolean {
  let newest: object;
  return () => {
    const mine = {};
    newest = mine;
    return () => mine === newest;
  };
}
