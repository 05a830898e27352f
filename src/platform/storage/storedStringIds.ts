import { AppStorage } from './AppStorage';

/** The ids that are kept under a key, such as those of notices shown before. */
export async function getStoredStringIds(key: string): Promise<Set<string>> {
  const ids = (await AppStorage.getJson<unknown>(key)) ?? [];
  if (!Array.isArray(ids)) throw new Error(`本地 ID 集合数据损坏: ${key}`);
  if (!ids.every((id) => typeof id === 'string')) {
    throw new Error(`本地 ID 集合含非字符串: ${key}`);
  }
  return new Set(ids);
}

let lastUpdate: Promise<void> = Promise.resolve();

/** One update after the other: each writes the whole list. */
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
