import type { ApiCallOptions } from '@/platform/server/httpClient';
import { makeQuietOptions, type ReadOptions } from '@/platform/server/readOptions';

type Deletion<Row> = {
  id: string;
  created_at: number;
  /** Returns a falsy value if nothing was deleted, possibly because the entry no longer exists. */
  send: (
    request: { bodyParams: { id: string } },
    options: ApiCallOptions<unknown>,
  ) => Promise<unknown>;
  /** Lists the user's own entries, newest first. */
  readList: (
    request: { params: { cursor: number; keyword: string } },
    options: ReadOptions,
  ) => Promise<{ items: readonly Row[] }>;
  idOf: (row: Row) => string;
  failureText: string;
};

/** Deletes one of the user's own posts or comments. */
export async function deleteOwn<Row>(deletion: Deletion<Row>): Promise<void> {
  const { id, created_at, send, readList, idOf, failureText } = deletion;
  const isMissing = async (options: ReadOptions) => {
    // Requests the part of the list that begins with the entry.
    const params = { cursor: created_at + 1, keyword: '' };
    const { items } = await readList({ params }, options);
    return !items.some((row) => idOf(row) === id);
  };
  const readOptions = makeQuietOptions(); // records the current user, before another can sign in
  const isDeleted =
    (await send({ bodyParams: { id } }, { isDone: isMissing })) || (await isMissing(readOptions));
  if (!isDeleted) throw new Error(failureText);
}
