import { safeJsonParse } from '@/shared/util/json';
import { AppStorage } from './AppStorage';

/** Returns the ids stored under a key, such as those of notices that were shown before. */
export async function getStoredStringIds(key: string): Promise<Set<string>> {
  const text = await AppStorage.getItem(key);
  if (text === null) return new Set();
  const ids = safeJsonParse<unknown>(text);
  if (Array.isArray(ids) && ids.every((id) => typeof id === 'string')) return new Set(ids);
  // A damaged list counts as empty. An error would keep new notices from ever showing.
  console.warn(`本地 ID 集合数据损坏: ${key}`);
  return new Set();
}

let lastUpdate: Promise<void> = Promise.resolve();

/** Adds ids to a stored list. Updates run one after another, because each writes the whole list. */
export function markStoredStringIds(
  key: string,
  ids: readonly string[],
  keepLast = Number.POSITIVE_INFINITY,
): Promise<void> {
  if (ids.length === 0) return Promise.resolve();
  const update = lastUpdate.then(async () => {
    const all = [...(await getStoredStringIds(key)), ...ids];
    await AppStorage.setJson(key, [...new Set(all)].slice(-keepLast));
  });
  lastUpdate = update.catch(() => {});
  return update;
}
