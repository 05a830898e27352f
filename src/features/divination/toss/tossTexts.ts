export const getTossProgress = (done: number, total: number): string => `${done} / ${total}`;

export const getButtonText = (done: number, total: number): string =>
  done >= total ? '查看解读 ↗' : `继续第 ${done + 1} 次掷币`;
