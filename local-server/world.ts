/** Everything the server knows; it lives in memory and starts afresh with each run. */
export type World = ReturnType<typeof createWorld>;

export function createWorld() {
  return { works: [] as unknown[] };
}
