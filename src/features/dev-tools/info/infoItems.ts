/** A row of a diagnostic list. Each label is unique within its list. */
export type DevToolsInfoItem = { label: string; value: string };

/** The names that the packages have in their documentation, so that developers can look them up. */
export const UPDATE_PACKAGE = 'expo-updates';
export const STORAGE_PACKAGE = 'AsyncStorage';

export function formatPlain(value: unknown): string {
  return value === null || value === undefined || value === '' ? '—' : String(value);
}

export function formatYesNo(value: boolean | null | undefined): string {
  if (value === null || value === undefined) return '—';
  return value ? '是' : '否';
}

/** Returns the text to copy, with one line per row. */
export function formatInfoItemsText(items: readonly DevToolsInfoItem[]): string {
  return items.map(({ label, value }) => `${label}: ${value}`).join('\n');
}
