/** Unlike `String`, also accepts objects without a prototype, such as parsed queries. */
export function toPlainText(value: unknown): string {
  try {
    return String(value);
  } catch {
    return Object.prototype.toString.call(value);
  }
}

export function toError(value: unknown, fallbackMessage = '未知错误'): Error {
  if (value instanceof Error) return value;
  if (value == null) return new Error(fallbackMessage);
  if (typeof value === 'string') return new Error(value.trim() || fallbackMessage);
  return new Error(`${fallbackMessage}: ${toPlainText(value)}`);
}

export function toErrorOrUndefined(value: unknown): Error | undefined {
  if (value == null) return undefined;
  return value instanceof Error ? value : new Error(toPlainText(value));
}
