/** One row of a diagnostic list; its label is unique there. */
export type DevToolsInfoItem = { label: string; value: string };

/** Developers look these up under the names that their documentation uses. */
export const UPDATE_FACILITY = 'expo-updates';
export const STORE_FACILITY = 'AsyncStorage';

export function formatPlain(value: unknown): string {
  return value === null || value === undefined || value === '' ? '—' : String(value);
}

export function formatYesNo(value: boolean | null | undefined): string {
  if (value === null || value === undefined) return '—';
  return value ? '是' : '否';
}

/** What is copied: one line for each row. */
export function formatInfoItemsText(items: readonly DevToolsInfoItem[]): string {
  return items.map(({ label, value }) => `${label}: ${value}`).join('\n');
}
