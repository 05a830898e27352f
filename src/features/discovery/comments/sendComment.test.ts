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

const ROOT = comment(1, '第一');
const LOST = { status: 504 };

/**
 * Serves root comments, or the replies to `replyingTo`, in pages of two. The newest ones already
 * have the text of the new comment.
 */
function openComments(replyingTo?: WorkComment) {
  const comments: WorkComment[] = [];
  const add = (content: string) => {
    const added = comment(comments.length + 2, content, replyingTo?.comment_id);
    comments.push(added);
    return added;
  };
  for (const content of ['好', '早', '哈哈', '哈哈']) add(content);
  /** `response` replaces the response to a new comment. `goesDown` makes all later reads fail. */
  const server: { response?: object; goesDown?: boolean; isDown?: boolean } = {};
  fakeServer(({ method, params, data }) => {
    if (method === 'post') {
      const sent = add(JSON.parse(data).content);
      server.isDown = server.goesDown;
      return server.response ?? { data: sent };
    }
    if (server.isDown) return LOST;
    const { rootCommentId, cursor } = params;
    const items = rootCommentId
      ? comments.filter(({ created_at }) => created_at > (cursor ?? 0))
      : comments.filter(({ created_at }) => created_at < (cursor ?? Infinity)).reverse();
    return { data: { items: items.slice(0, 2), pageSize: 2 } };
  });
  const send = async (roots = replyingTo ? [replyingTo] : comments.slice(-2).reverse()) => {
    const sent = sendComment(
      { userId: '7', content: '哈哈', replyingTo },
      { roots, hasMoreRoots: true, threads: new Map() },
    ).then(
      (created) => created?.comment_id,
      () => 'failed',
    );
    await jest.advanceTimersByTimeAsync(60_000);
    return sent;
  };
  return { comments, add, server, send };
}

beforeEach(() => jest.useFakeTimers());

test('finds a reply at the end of its thread if the response was lost', async () => {
  const { comments, server, send } = openComments(ROOT);
  server.response = LOST;
  expect(await send()).toBe('6');
  expect(comments).toHaveLength(5);
});

test.each([
  ['a comment', undefined, LOST],
  ['a reply', ROOT, LOST],
  ['a reply that was accepted but not returned', ROOT, { data: null }],
])(
  'a retry 40 minutes later finds %s, even if there are newer comments',
  async (_, replyingTo, response) => {
    const { comments, add, server, send } = openComments(replyingTo);
    Object.assign(server, { response, goesDown: true });
    await send();
    await jest.advanceTimersByTimeAsync(40 * 60_000);
    for (const content of ['新', '新', '新']) add(content);
    Object.assign(server, { response: undefined, isDown: false });
    expect(await send([comment(99, '新')])).toBe('6');
    expect(comments).toHaveLength(8);
  },
);

test('a retry finds a comment that was first sent before the list had loaded', async () => {
  const { add, server, send } = openComments();
  Object.assign(server, { response: LOST, goesDown: true });
  await send([]);
  for (const content of ['新', '新', '新']) add(content);
  Object.assign(server, { response: undefined, isDown: false });
  expect(await send()).toBe('6');
});

test("doesn't mistake the same reply to another user for the one that failed", async () => {
  const { comments, add, server, send } = openComments(ROOT);
  Object.assign(server, { response: LOST, goesDown: true });
  await send();
  comments.pop(); // the reply hasn't arrived
  add('哈哈').reply_to_nickname = '小周';
  Object.assign(server, { response: undefined, isDown: false });
  expect(await send()).toBe('7');
});

test("doesn't mistake an older comment for one that is lost after a refusal", async () => {
  const { comments, add, server, send } = openComments();
  server.response = { success: false, error: '评论太频繁' };
  await send();
  comments.pop(); // refused
  for (const content of ['新', '新', '新']) add(content);
  Object.assign(server, { response: LOST, goesDown: true });
  await send();
  comments.pop(); // never arrived
  Object.assign(server, { response: undefined, isDown: false });
  expect(await send()).toBe('9');
});
