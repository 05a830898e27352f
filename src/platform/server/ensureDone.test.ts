import { connectNotice } from '@/platform/notice';
import { apiClient } from './apiClient';
import { ensureDone } from './ensureDone';
import { fakeServer } from './fakeServer';
import { isListed } from './isListed';

type Row = { id: number };

const PAGE_SIZE = 2;
const lost = { status: 504 };
const toasts: string[] = [];
const show = (text: string) => void toasts.push(text);
connectNotice({ error: show, success: show, info: show, warning: show });

beforeEach(() => {
  jest.useFakeTimers();
  toasts.length = 0;
});

/** Deletes the last row of a list that comes in pages. */
const remove = async (rows: Row[], line: string, isThere: boolean) => {
  fakeServer(({ method, params }) => {
    if (method === 'get') {
      const start = rows.findIndex(({ id }) => id === params.after) + 1;
      return { data: { items: rows.slice(start, start + PAGE_SIZE), pageSize: PAGE_SIZE } };
    }
    const refusal = { success: false, error: '现在不能删除' };
    if (line === 'refuses') return refusal;
    if (line === 'refuses silently') return { ...refusal, silentError: true };
    if (line === 'loses the request') return lost;
    const row = rows.pop();
    return line === 'loses the answer' ? lost : { data: row };
  });
  if (!isThere) rows.pop();
  const isGone = async () =>
    !(await isListed<Row>(
      ({ id }) => id === 4,
      (last) => apiClient.get('/rows', { params: { after: last?.id } }),
    ));
  const deleted = ensureDone((options) => apiClient.post<Row>('/rows/delete', {}, options), isGone);
  const outcome = deleted.catch(() => 'failed');
  await jest.advanceTimersByTimeAsync(60_000);
  return outcome;
};

test.each([
  ['is fine', true, { id: 4 }, []],
  ['loses the answer', true, true, []],
  ['loses the request', true, 'failed', [expect.stringContaining('服务暂时不可用')]],
  ['refuses', true, 'failed', ['现在不能删除']],
  ['refuses', false, true, []],
  ['refuses silently', true, 'failed', []],
])('on a line that %s, with the row there: %s', async (line, isThere, outcome, told) => {
  const rows = [1, 2, 3, 4].map((id) => ({ id }));
  expect(await remove(rows, line, isThere)).toEqual(outcome);
  expect(rows).toHaveLength(outcome === 'failed' ? 4 : 3);
  expect(toasts).toEqual(told);
});
