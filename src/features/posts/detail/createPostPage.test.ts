import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { CommentRecord } from '@/shared/social/comment';
import type { PostRecord } from '@/shared/social/post';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { apiConfessionsCommentsDelete } from '../api';
import { commentDrafts } from './commentDrafts';
import { createPostPage } from './createPostPage';

const PAGE_SIZE = 2;

const comment = (id: number, content = `第${id}条`): CommentRecord => ({
  comment_id: String(id),
  user_id: '7',
  nickname: '阿禾',
  avatar_url: '',
  content,
  created_at: id,
});

type Fault = 'refused' | 'broken' | 'lost' | 'bare' | 'down';

/**
 * Opens a post on a fake server. `faults` maps the last part of an endpoint's path to the fault of
 * its next request, or of all further requests if it is `down`.
 */
async function openPost(count: number) {
  const serverComments = Array.from({ length: count }, (_, index) => comment(index + 1));
  /** Ids of comments that belong to another post. */
  const idsElsewhere = new Set<string>();
  const faults = new Map<string, Fault>();
  let likes = 0;
  const answers: Record<string, (fields: Record<string, string>) => unknown> = {
    getPublicById: () => ({
      confession_id: '1',
      vote_score: likes,
      comment_count: serverComments.length,
    }),
    getListByUserId: ({ cursor = 'Infinity' }) => ({
      items: serverComments.filter(({ created_at }) => created_at < Number(cursor)).reverse(),
    }),
    getListByConfessionId: ({ cursor = '0' }) => ({
      items: serverComments
        .filter(({ comment_id }) => !idsElsewhere.has(comment_id))
        .filter(({ created_at }) => created_at > Number(cursor))
        .slice(0, PAGE_SIZE),
      pageSize: PAGE_SIZE,
    }),
    create: ({ content }) => {
      const created = comment(serverComments.length + 1, content);
      serverComments.push(created);
      return created;
    },
    delete: ({ id }) => {
      serverComments.splice(
        serverComments.findIndex(({ comment_id }) => comment_id === id),
        1,
      );
      return true;
    },
  };
  const requests = fakeServer(async ({ url = '', params, data }) => {
    const name = url.split('/').pop() ?? '';
    const fault = faults.get(name);
    if (fault === 'down') return { status: 504 };
    faults.delete(name);
    if (fault === 'refused') return { success: false, error: '系统忙' };
    if (fault === 'broken') return { status: 500, error: '评论太频繁' };
    const response = answers[name]?.(params ?? JSON.parse(data));
    if (fault === 'bare') return { data: null };
    return fault === 'lost' ? { status: 504 } : { data: response };
  });
  const page = createPostPage({ postId: '1' });
  page.open();
  await jest.runAllTimersAsync();
  return {
    page,
    requests,
    faults,
    like: () => {
      likes += 1;
    },
    shown: () =>
      page.store
        .getState()
        .comments.map(({ comment_id }) => comment_id)
        .join(' '),
    count: () => page.store.getState().post?.comment_count,
    /** Adds a comment that the page hasn't loaded yet. */
    addComment: () => serverComments.push(comment(serverComments.length + 1)),
    idsElsewhere,
    send: async (text: string, sendingPage = page) => {
      commentDrafts.write('1', { text });
      const sent = sendingPage.send(async () => true);
      await jest.runAllTimersAsync();
      return (await sent)?.comment_id;
    },
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  const user = { user_id: '7' } as never;
  useGlobalAuthStore.getState().setAuth({ token: 't', user });
  useGlobalAuthStore.setState({ isInitialized: true });
  commentDrafts.clear('1');
});
afterEach(() => jest.useRealTimers());

test('loads the next page after the last loaded one, regardless of a comment that was just sent', async () => {
  const { page, shown, send, requests, faults } = await openPost(5);
  faults.set('create', 'lost'); // the app then searches for the comment beyond the loaded pages
  expect(await send('我的')).toBe('6');
  expect(shown()).toBe('1 2 6');
  page.loadMore();
  page.loadMore();
  await jest.runAllTimersAsync();
  expect(requests.at(-1)?.params.cursor).toBe(2);
  expect(shown()).toBe('1 2 6 3 4');
});

test("doesn't mistake the same text on another post for the comment that failed", async () => {
  const { addComment, idsElsewhere, send, faults } = await openPost(1);
  addComment();
  idsElsewhere.add('2');
  faults.set('create', 'broken');
  expect(await send('第2条')).toBeUndefined();
  // A reopened page hasn't loaded any comments yet.
  expect(await send('第2条', createPostPage({ postId: '1' }))).toBe('3');
});

test('a retry 40 minutes later finds the comment, even if the page has been reopened', async () => {
  const { faults, send } = await openPost(1);
  faults.set('create', 'lost').set('getListByUserId', 'down');
  expect(await send('你好')).toBeUndefined();
  faults.clear();
  await jest.advanceTimersByTimeAsync(40 * 60_000);
  expect(await send('你好', createPostPage({ postId: '1' }))).toBe('2');
});

test.each<[string, Record<string, Fault>, string | undefined, string, string]>([
  ['accepted', {}, '3', '', '1 2 3'],
  ['accepted but not returned', { create: 'bare' }, '3', '', '1 2 3'],
  ['refused', { create: 'refused' }, undefined, '你好', '1 2'],
  ['processed although the response was lost', { create: 'lost' }, '3', '', '1 2 3'],
  [
    'processed although the response was lost and the first check failed',
    { create: 'lost', getListByConfessionId: 'refused' },
    '3',
    '',
    '1 2 3',
  ],
])('handles a comment that was %s', async (_case, planned, sentId, leftText, list) => {
  const { page, faults, send, shown, count } = await openPost(2);
  // Loads the list to its end, so that a new comment would appear in it.
  page.loadMore();
  await jest.runAllTimersAsync();
  for (const [name, fault] of Object.entries(planned)) faults.set(name, fault);
  expect(await send('你好')).toBe(sentId);
  expect(commentDrafts.read('1').text).toBe(leftText);
  expect(shown()).toBe(list);
  expect(count()).toBe(list.split(' ').length);
});

test('reloads the comments together with their count', async () => {
  const { page, addComment, shown, count } = await openPost(0);
  addComment();
  page.showVote({ vote_score: 1 });
  await jest.runAllTimersAsync();
  expect([count(), shown()]).toEqual([1, '1']);
  addComment();
  page.applyChange({ postId: '1', post: { comment_count: 2 } as PostRecord });
  await jest.runAllTimersAsync();
  expect([count(), shown()]).toEqual([2, '1 2']);
});

test.each<[Fault | undefined, string, string]>([
  [undefined, '2', '评论已删除'],
  ['lost', '2', '评论已删除'],
  ['refused', '1 2', '系统忙'],
])('shows the state of the server after a deletion (fault: %s)', async (fault, list, toast) => {
  const { page, faults, shown, count } = await openPost(2);
  if (fault) faults.set('delete', fault);
  faults.set('getPublicById', 'refused'); // the first reload of the post fails and is retried
  useMessageStore.getState().hideMessage();
  void page.remove('1');
  await jest.runAllTimersAsync();
  expect(useMessageStore.getState().messageInfo?.message).toBe(toast);
  expect(shown()).toBe(list);
  expect(count()).toBe(list.split(' ').length);
});

test('turns a refused reply to a deleted comment into a draft comment on the post', async () => {
  const { faults, send } = await openPost(1);
  commentDrafts.write('1', { replyingTo: comment(1) });
  await apiConfessionsCommentsDelete({ bodyParams: { id: '1' } });
  faults.set('create', 'refused');
  expect(await send('你好')).toBeUndefined();
  expect(commentDrafts.read('1')).toMatchObject({ text: '你好', replyingTo: undefined });
});

test('keeps the page if a refresh fails, and changes nothing after the page has closed', async () => {
  const { page, faults, like, shown } = await openPost(2);
  like();
  faults.set('getPublicById', 'refused').set('getListByConfessionId', 'refused');
  await page.refresh();
  expect(page.store.getState().post).not.toBeNull();
  expect(shown()).toBe('1 2');
  page.showVote({ vote_score: 1 });
  page.close();
  const before = page.store.getState();
  like();
  await jest.runAllTimersAsync();
  expect(page.store.getState()).toBe(before);
});
