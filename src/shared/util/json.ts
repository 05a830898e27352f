/** Logs a text that can't be parsed, so it must not be used for sessions or other secrets. */
export function safeJsonParse<T>(value: unknown, fallback: T | null = null): T | null {
  if (typeof value !== 'string') return (value ?? fallback) as T | null;
  try {
    return JSON.parse(value);
  } catch {
    console.warn(`[safeJsonParse] Failed to parse JSON: ${value}, fallback:`, fallback);
    return fallback;
  }
}

export function prettyJson(value: unknown): string | undefined {
  try {
    return JSON.stringify(value, null, 2);
  } catch (error) {
    console.error('Failed to pretty print JSON:', error);
    return undefined;
  }
}

export function cloneJson<T>(value: T): T {
  const text = JSON.stringify(value);
  return text === undefined ? (undefined as T) : JSON.parse(text);
}
