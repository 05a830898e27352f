const SECRET_NAME = /authorization|token|cookie|password|keyword/i;
const SECRET_IN_TEXT =
  /((?:authorization|token|cookie|password|keyword)["']?\s*[:=]\s*["']?(?:bearer\s+)?|bearer\s+)[^\s"&;}]+/gi;

/** Returns a copy without session tokens, passwords and search terms, at any depth. */
export function stripSecrets<T>(value: T): T;
export function stripSecrets(value: unknown): unknown {
  if (typeof value === 'string') return value.replace(SECRET_IN_TEXT, '$1***');
  if (Array.isArray(value)) return value.map(stripSecrets);
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, entry]) => [
      name,
      SECRET_NAME.test(name) ? '***' : stripSecrets(entry),
    ]),
  );
}

/** True for plain objects. The crash client's own objects in a report must stay unchanged. */
function isRecord(value: unknown): value is Record<string, unknown> {
  return value instanceof Object && Object.getPrototypeOf(value) === Object.prototype;
}
