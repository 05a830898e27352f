import type { ValueOf } from './types';

/** Looks up a key in a table. Inherited names such as "constructor" don't count as entries. */
export function ownValue<T extends object>(
  table: T,
  key: PropertyKey | null | undefined,
): ValueOf<T> | undefined {
  return key != null && Object.hasOwn(table, key) ? table[key as keyof T] : undefined;
}

export function toFiniteNumberOrNull(value: unknown): number | null {
  if (typeof value !== 'number' && typeof value !== 'string' && typeof value !== 'boolean') {
    return null;
  }
  const number = Number(value);
  return Number.isFinite(number) ? number : null;
}

export function toPositiveIntegerOrNull(value: unknown): number | null {
  const number = toFiniteNumberOrNull(value);
  return number !== null && Number.isInteger(number) && number > 0 ? number : null;
}

export function toNonNegativeInteger(value: unknown): number {
  return Math.max(0, Math.floor(toFiniteNumberOrNull(value) ?? 0));
}

export function toBooleanOrUndefined(value: unknown): boolean | undefined {
  return typeof value === 'boolean' ? value : undefined;
}

export function toTrimmedStringOrUndefined(value: unknown): string | undefined {
  return typeof value === 'string' ? value.trim() || undefined : undefined;
}

export function isPlainObject(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function toPlainObjectOrUndefined(value: unknown): Record<string, unknown> | undefined {
  return isPlainObject(value) ? value : undefined;
}

export function toStringArrayOrUndefined(value: unknown): string[] | undefined {
  const items = typeof value === 'string' ? [value] : value;
  if (!Array.isArray(items)) return undefined;
  const texts = items.map((item) => String(item ?? '').trim()).filter((text) => text !== '');
  return texts.length > 0 ? texts : undefined;
}

/** Parses a boolean from a route's query parameters. */
export function isQueryTrue(value: unknown): boolean {
  return value === true || value === 'true';
}

export function toBoolean(value: unknown): boolean {
  if (typeof value !== 'string') return Boolean(value);
  return ['true', '1', 'yes', 'on'].includes(value.trim().toLowerCase());
}
