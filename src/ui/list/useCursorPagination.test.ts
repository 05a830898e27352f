import { act, renderHook, waitFor } from '@testing-library/react-native';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { sleep } from '@/shared/util/timing';
import '@/ui/overlays/toast/message';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import type { CursorPage } from './createCursorPager';
import { useCursorPagination } from './useCursorPagination';

type Row = { id: number; created_at: number };

const PAGE_SIZE = 20;
const makeRows = (count: number): Row[] =>
  Array.from({ length: count }, (_, id) => ({ id, created_at: 10_000 - id }));
const pageOf = (items: Row[]): CursorPage<Row> => ({ items, pageSize: PAGE_SIZE });
/**
 * Waits several times for a moment, because on a busy machine a single wait could end before the
 * list's own timers.
 */
const settle = () =>
  act(async () => {
    for (let step = 0; step < 4; step += 1) await sleep(5);
  });

/** Renders a list whose requests stay pending until the test answers them. */
async function renderList({ manual = false, keepsRows = false } = {}) {
  const requests: { cursor?: number; keyword?: string; response: PromiseDefer<CursorPage<Row>> }[] =
    [];
  const { result } = await renderHook(() =>
    useCursorPagination({
      manual,
      keepsRows,
      loadData: (cursor?: number, keyword?: string) => {
        const response = new PromiseDefer<CursorPage<Row>>();
        requests.push({ cursor, keyword, response });
        return response.promise;
      },
    }),
  );
  await settle();
  const answerNewest = async (page: CursorPage<Row>) => {
    requests.at(-1)?.response.resolve(page);
    await settle();
  };
  return { result, requests, answerNewest };
}

test('loads 500 rows page by page and ends at an empty page', async () => {
  const rows = makeRows(500);
  const { result } = await renderHook(() =>
    useCursorPagination({
      loadData: async (cursor?: number) => {
        const rest = rows.filter((row) => cursor === undefined || row.created_at < cursor);
        return pageOf(rest.slice(0, PAGE_SIZE));
      },
    }),
  );
  await settle();
  for (let page = 1; page < 25; page += 1) {
    expect(result.current).toMatchObject({ loading: false, hasMore: true });
    await act(async () => result.current.loadMore());
    await settle();
  }
  expect(result.current.data).toEqual(rows);

  await act(async () => result.current.loadMore());
  await settle();
  expect(result.current).toMatchObject({ data: rows, hasMore: false, loading: false });
});

test("ends at a page that doesn't advance the cursor, and keeps its rows", async () => {
  const { result, answerNewest } = await renderList();
  const rows = makeRows(2 * PAGE_SIZE).map((row) => ({ ...row, created_at: 1 }));
  await answerNewest(pageOf(rows.slice(0, PAGE_SIZE)));
  await act(async () => result.current.loadMore());
  await settle();
  await answerNewest(pageOf(rows.slice(PAGE_SIZE)));
  expect(result.current).toMatchObject({ data: rows, loading: false, hasMore: false });

  await act(async () => result.current.renew());
  await answerNewest(pageOf(rows.slice(0, PAGE_SIZE)));
  await answerNewest(pageOf(rows.slice(PAGE_SIZE)));
  expect(result.current).toMatchObject({ data: rows, hasMore: false });
});

test('a refresh discards the page in progress, and all pending refreshes return the latest result', async () => {
  const { result, requests, answerNewest } = await renderList();
  await answerNewest(pageOf(makeRows(PAGE_SIZE)));
  await act(async () => result.current.loadMore());
  await settle();

  const outcomes: unknown[] = [];
  const refresh = async (...keywords: string[]) => {
    await act(async () => {
      for (const keyword of keywords) {
        void result.current.refreshAsync(keyword).then((page) => outcomes.push(page));
      }
    });
    await settle();
  };
  await refresh('跑');
  await refresh('跑步', '跑步机');
  expect(requests.map(({ keyword }) => keyword)).toEqual([undefined, undefined, '跑', '跑步机']);

  requests[1]?.response.resolve(pageOf(makeRows(3)));
  requests[2]?.response.reject(new Error('太慢了'));
  await settle();
  expect(result.current).toMatchObject({ data: [], loading: true, hasMore: true });
  expect(useMessageStore.getState().messageInfo).toBeFalsy();
  expect(outcomes).toEqual([]);

  const newest = pageOf(makeRows(PAGE_SIZE));
  await answerNewest(newest);
  expect(result.current).toMatchObject({ data: newest.items, loading: false });
  expect(outcomes).toEqual([newest, newest, newest]);

  await act(async () => result.current.loadMore());
  await settle();
  expect(requests.at(-1)).toMatchObject({ cursor: 9_981, keyword: '跑步机' });
});

test('a failed page keeps the rows, and nothing more loads until a retry', async () => {
  const { result, requests, answerNewest } = await renderList();
  await answerNewest(pageOf(makeRows(PAGE_SIZE)));
  await act(async () => result.current.loadMore());
  await settle();
  requests.at(-1)?.response.reject(new Error('没有信号'));
  await settle();
  expect(result.current).toMatchObject({ loading: false, hasMore: false });
  expect(result.current.data).toHaveLength(PAGE_SIZE);
  expect(useMessageStore.getState().messageInfo?.message).toBe('加载数据失败: 没有信号');

  await act(async () => result.current.loadMore());
  await settle();
  expect(requests).toHaveLength(2);

  await act(async () => result.current.retryMore?.());
  await settle();
  expect(requests.at(-1)?.cursor).toBe(requests[1]?.cursor);
  await answerNewest(pageOf(makeRows(2 * PAGE_SIZE).slice(PAGE_SIZE)));
  expect(result.current).toMatchObject({ loading: false, hasMore: true, retryMore: undefined });
  expect(result.current.data).toHaveLength(2 * PAGE_SIZE);

  let failure: unknown;
  await act(async () => {
    result.current.refreshAsync().catch((error) => {
      failure = error;
    });
  });
  await settle();
  requests.at(-1)?.response.reject(new Error('还是没有'));
  await settle();
  expect(failure).toEqual(new Error('还是没有'));
  expect(result.current).toMatchObject({ data: [], hasFailed: true, hasMore: false });
});

test('with `keepsRows`, a refresh replaces the rows only once it has succeeded', async () => {
  const { result, requests, answerNewest } = await renderList({ keepsRows: true });
  const rows = makeRows(PAGE_SIZE);
  await answerNewest(pageOf(rows));
  await act(async () => result.current.refresh());
  await settle();
  expect(result.current).toMatchObject({ data: rows, loading: true });
  requests.at(-1)?.response.reject(new Error('没有信号'));
  await settle();
  expect(result.current).toMatchObject({ data: rows, loading: false, hasMore: true });

  await act(async () => result.current.refresh());
  await settle();
  await answerNewest(pageOf([]));
  expect(result.current).toMatchObject({ data: [], loading: false, hasMore: false });
});

test('does not request a failed first page again on its own', async () => {
  const { result, requests, answerNewest } = await renderList();
  await act(async () => result.current.renew());
  requests[0]?.response.reject(new Error('没有信号'));
  await settle();
  expect(result.current).toMatchObject({ hasFailed: true, loading: false });
  expect(requests).toHaveLength(1);

  await act(async () => result.current.refresh());
  await settle();
  await answerNewest(null as never); // a server may return no data
  expect(result.current).toMatchObject({ hasFailed: true, loading: false });
});

test('reloads the rows if the user returns to the list while its first page is loading', async () => {
  const { result, answerNewest } = await renderList();
  await act(async () => result.current.renew());
  await answerNewest(pageOf(makeRows(3)));
  await answerNewest(pageOf(makeRows(2)));
  expect(result.current.data).toEqual(makeRows(2));
});

test('a manual list loads nothing before its first refresh', async () => {
  const { result, requests, answerNewest } = await renderList({ manual: true });
  expect(requests).toHaveLength(0);
  expect(result.current.loading).toBe(false);

  await act(async () => result.current.refresh('猫'));
  await settle();
  await answerNewest(pageOf([]));
  expect(result.current).toMatchObject({ data: [], loading: false, hasMore: false });
});

test('loads the remaining rows from the server after all loaded rows were removed', async () => {
  const { result, requests, answerNewest } = await renderList();
  await answerNewest(pageOf(makeRows(PAGE_SIZE)));
  await act(async () => result.current.removeItem(() => true));
  await settle();
  const rest = makeRows(2);
  await answerNewest(pageOf(rest));
  expect(result.current).toMatchObject({ data: rest, loading: false, hasMore: false });

  await act(async () => result.current.removeItem(() => true));
  await settle();
  expect(requests).toHaveLength(2);
});

describe('a renewed list', () => {
  /** Renders a list with at least `count` rows and a fake server that responds on its own. */
  async function renderLongList(count: number) {
    const server = { rows: makeRows(1000), isDown: false, requestCount: 0 };
    const { result } = await renderHook(() =>
      useCursorPagination({
        loadData: async (cursor?: number) => {
          server.requestCount += 1;
          await sleep();
          if (server.isDown) throw new Error('没有信号');
          const rest = server.rows.filter((row) => cursor === undefined || row.created_at < cursor);
          return pageOf(rest.slice(0, PAGE_SIZE));
        },
      }),
    );
    await settle();
    while (result.current.data.length < count) {
      await act(async () => result.current.loadMore());
      await settle();
    }
    const renew = () => result.current.renew({ getStart: (row: Row) => row.created_at + 1 });
    return { server, result, renew };
  }

  test('replaces all its rows at once and leaves newer ones out', async () => {
    const { server, result, renew } = await renderLongList(60);
    const rowsBefore = result.current.data;
    const liked = { id: 50, created_at: 9950, likes: 1 };
    server.rows = server.rows.flatMap((row) =>
      row.id === 0 || row.id === 30 ? [] : row.id === 50 ? liked : row,
    );
    server.rows.unshift({ id: -1, created_at: 10_001 });
    await act(async () => renew());
    expect(result.current).toMatchObject({ data: rowsBefore, loading: false });
    await waitFor(() => expect(result.current.data).toEqual(server.rows.slice(1, 61)));
    expect(result.current.data[0]).toBe(rowsBefore[1]);
  });

  test('keeps changes that the user makes in the meantime and skips no page', async () => {
    const { server, result, renew } = await renderLongList(40);
    await act(async () => {
      renew();
      await sleep(2);
      server.rows = server.rows.filter(({ id }) => id !== 3);
      result.current.removeItem(({ id }) => id === 3);
      await sleep(2);
      result.current.loadMore();
    });
    await waitFor(() => expect(result.current.data.length).toBeGreaterThan(50));
    await settle();
    expect(result.current.data).toEqual(server.rows.slice(0, result.current.data.length));
  });

  test('keeps its rows if the connection is lost', async () => {
    const { server, result, renew } = await renderLongList(40);
    const rowsBefore = result.current.data;
    await act(async () => {
      renew();
      await sleep(2);
      server.isDown = true;
    });
    await settle();
    expect(result.current).toMatchObject({ data: rowsBefore, loading: false, hasMore: true });
  });

  test('also loads the page that had failed before', async () => {
    const { server, result, renew } = await renderLongList(40);
    server.isDown = true;
    await act(async () => result.current.loadMore());
    await settle();
    expect(result.current.retryMore).toBeDefined();
    await act(async () => renew());
    await settle();
    expect(result.current).toMatchObject({ data: server.rows.slice(0, 40), hasMore: false });

    server.isDown = false;
    await act(async () => renew());
    await waitFor(() => expect(result.current.data).toEqual(server.rows.slice(0, 60)));
    expect(result.current).toMatchObject({ hasMore: true, retryMore: undefined });
  });

  test('only reloads the rows around the reader if there are many', async () => {
    const { server, result, renew } = await renderLongList(400);
    server.rows = server.rows.map((row) => ({ ...row, likes: 1 }));
    server.requestCount = 0;
    const isLiked = (index: number) => 'likes' in (result.current.data[index] ?? {});
    await act(async () => result.current.reportPosition(200));
    await act(async () => renew());
    await waitFor(() =>
      expect([169, 170, 200, 229].map(isLiked)).toEqual([false, true, true, true]),
    );
    expect(server.requestCount).toBe(3);
    await act(async () => result.current.reportPosition(175));
    await waitFor(() => expect([144, 145, 175].map(isLiked)).toEqual([false, true, true]));
    await act(async () => result.current.loadMore());
    await settle();
    expect(result.current.data.map(({ id }) => id)).toEqual(
      server.rows.slice(0, result.current.data.length).map(({ id }) => id),
    );

    await act(async () => void result.current.refresh());
    await waitFor(() => expect(result.current.data).toHaveLength(PAGE_SIZE));
    await act(async () => renew());
    await settle();
    expect(result.current.data).toEqual(server.rows.slice(0, PAGE_SIZE));
  });
});

test('a refresh does not restore rows that the user has removed in the meantime', async () => {
  const { result, requests, answerNewest } = await renderList({ keepsRows: true });
  const rows = makeRows(3);
  await answerNewest(pageOf(rows));
  await act(async () => result.current.refresh());
  await settle();
  await act(async () => result.current.removeItem(({ id }) => id === 1));
  await answerNewest(pageOf(rows));
  expect(requests).toHaveLength(3);
  expect(result.current.data).toEqual([rows[0], rows[2]]);
  await answerNewest(pageOf([rows[0], rows[2]] as Row[]));
  expect(result.current).toMatchObject({ data: [rows[0], rows[2]], loading: false });
});
