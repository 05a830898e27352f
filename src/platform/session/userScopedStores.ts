const resets = new Set<() => void>();

/** A store with one user's data signs up here when it loads, and is emptied when the user changes. */
export function registerUserScopedReset(reset: () => void): void {
  resets.add(reset);
}

export function runUserScopedResets(): void {
  for (const reset of resets) {
    try {
      reset();
    } catch (error) {
      console.error('[session] 清空用户数据失败:', error); // the other stores are emptied all the same
    }
  }
}
