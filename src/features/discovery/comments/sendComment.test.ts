import { fakeServer } from '@/platform/server/fakeServer';
import type { WorkComment } from '@/shared/works/records';
import { sendComment } from './sendComment';

const comment = (id: number, content: string, root_comment_id: string | null = null) =>
  ({
    comment_id: String(id),
    root_comment_id,
    content,
    created_at: id,
    is_mine: content === '哈哈',
  }) as WorkComment;

const EMPTY_TREE = { roots: [], hasMoreRoots: false, threads: new Map() };
const ROOT = comment(1, '第一');

/** Serves a thread in pages of two. Its last replies already have the text of the new reply. */
function openThread() {
  const replies = [comment(2, '好'), comment(3, '早'), comment(4, '哈哈'), comment(5, '哈哈')];
  for (const reply of replies) reply.root_comment_id = '1';
  const server = { responds: true, readsLeft: 99 };
  fakeServer(({ method, params, data }) => {
    if (method === 'get') {
      server.readsLeft -= 1;
      if (server.readsLeft < 0) return { status: 504 };
      const items = replies.filter(({ created_at }) => created_at > (params.cursor ?? 0));
      return { data: { items: items.slice(0, 2), pageSize: 2 } };
    }
    const sent = comment(replies.length + 2, JSON.parse(data).content, '1');
    replies.push(sent);
    return server.responds ? { data: sent } : { status: 504 };
  });
  const send = async (roots = [ROOT]) => {
    const draft = { userId: '7', content: '哈哈', replyingTo: ROOT };
    const sent = sendComment(draft, { ...EMPTY_TREE, roots }).then(
      (created) => created?.comment_id,
      () => 'failed',
    );
    await jest.advanceTimersByTimeAsync(60_000);
    return sent;
  };
  return { replies, server, send };
}

beforeEach(() => jest.useFakeTimers());

test('finds a reply at the end of its thread if the response was lost', async () => {
  const { replies, server, send } = openThread();
  server.responds = false;
  expect(await send()).toBe('6');
  expect(replies).toHaveLength(5);
});

test('a retry finds the reply of the first attempt, even if newer comments have loaded since', async () => {
  const { replies, server, send } = openThread();
  Object.assign(server, { responds: false, readsLeft: 3 }); // only the reads before sending succeed
  expect(await send()).toBe('failed');
  expect(replies).toHaveLength(5);
  Object.assign(server, { responds: true, readsLeft: 99 });
  expect(await send([comment(99, '新'), ROOT])).toBe('6');
  expect(replies).toHaveLength(5);
});
