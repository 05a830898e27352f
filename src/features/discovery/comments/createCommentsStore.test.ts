import { fakeServer } from '@/platform/server/fakeServer';
import { LoginGate } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { ModerationStatus } from '@/shared/social/moderation';
import { nextTick } from '@/shared/util/timing';
import type { WorkComment } from '@/shared/works/records';
import { confirmDialog } from '@/ui/overlays/dialog/answerDialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { commentDrafts } from './commentDrafts';
import { createCommentsStore } from './createCommentsStore';

type Answer = Awaited<ReturnType<Parameters<typeof fakeServer>[0]>>;

const { APPROVED, UNDER_REVIEW } = ModerationStatus;

function comment(id: string, fields: Partial<WorkComment> = {}): WorkComment {
  return {
    comment_id: id,
    content: id,
    created_at: Number(id),
    nickname: '阿禾',
    is_author: false,
    is_mine: false,
    is_liked: false,
    like_count: 0,
    reply_count: 0,
    moderation_status: APPROVED,
    has_my_unapproved_replies: false,
    ...fields,
  };
}

const reply = (id: string, fields?: Partial<WorkComment>) =>
  comment(id, { root_comment_id: '1', ...fields });

/**
 * Requests stay pending until the test calls `answer`, which returns a description of the answered
 * request.
 */
function openComments(commentCount = 10) {
  const waiting: { description: string; settle: (answer: Answer) => void }[] = [];
  fakeServer(
    ({ url = '', params, data }) =>
      new Promise((settle) => {
        const { userId: _, ...details } = params ?? JSON.parse(data);
        waiting.push({ description: `${url.split('/').pop()} ${JSON.stringify(details)}`, settle });
      }),
  );
  const page = {
    commentCount,
    onCommentCountChange: (count: number) => {
      page.commentCount = count;
    },
    focusComposer: () => {},
    scrollToComment: jest.fn(),
  };
  const store = createCommentsStore('7', () => page);
  const answer = async (data: unknown, which = 0) => {
    await nextTick();
    const [request] = waiting.splice(which, 1);
    request?.settle(data instanceof Error ? { success: false, error: data.message } : { data });
    await nextTick();
    return request?.description;
  };
  const answerPage = (...items: WorkComment[]) => answer({ items, pageSize: 2 });
  const state = store.getState;
  commentDrafts.clear('7');
  const send = (text: string) => {
    state().setDraft(text);
    state().handleSubmit();
  };
  const ids = (comments: WorkComment[] = []) => comments.map((row) => row.comment_id).join(' ');
  return {
    state,
    send,
    draft: () => commentDrafts.read('7'),
    answer,
    answerPage,
    count: () => page.commentCount,
    scrolledTo: page.scrollToComment.mock.calls,
    roots: () => ids(state().roots),
    replies: () => ids(state().threads.get('1')?.replies),
    root: () => state().roots.find((row) => row.comment_id === '1'),
  };
}

beforeEach(() => useGlobalAuthStore.setState({ isAuthenticated: true }));

test("the viewer's own reply neither shifts the paging nor appears twice", async () => {
  const { state, send, answerPage, answer, replies } = openComments();
  void state().reload();
  await answerPage(comment('1', { reply_count: 3 }));
  void state().handleExpandReplies('1');
  await answerPage(reply('11'), reply('12'));

  state().handleReply(reply('12'));
  send('我的');
  expect(await answerPage()).toBe('getList {"rootCommentId":"1","cursor":12}'); // existing replies
  expect(await answer(reply('90'))).toBe('create {"content":"我的","replyToCommentId":"12"}');
  expect(replies()).toBe('11 12 90');

  void state().handleLoadMoreReplies('1');
  expect(await answerPage(reply('13'), reply('14'))).toBe(
    'getList {"rootCommentId":"1","cursor":12}',
  );
  expect(replies()).toBe('11 12 13 14 90');
  void state().handleLoadMoreReplies('1');
  expect(await answerPage(reply('90'))).toBe('getList {"rootCommentId":"1","cursor":14}');
  expect(replies()).toBe('11 12 13 14 90');
  expect(state().threads.get('1')?.hasMore).toBe(false);
});

test('a refresh keeps older comments and open replies if the new page overlaps the list', async () => {
  const { state, send, answerPage, answer, roots, replies } = openComments();
  void state().reload();
  await answerPage(comment('3'), comment('2'));
  void state().handleLoadMoreRoots();
  await answerPage(comment('1', { reply_count: 1 }));
  void state().handleExpandReplies('1');
  await answerPage(reply('11'));
  const renewWith = async (...items: WorkComment[]) => {
    void state().renew();
    await answerPage(...items);
    return roots();
  };
  expect(await renewWith(comment('4'), comment('3'))).toBe('4 3 2 1');
  expect(replies()).toBe('11');
  expect(await renewWith(comment('2'), comment('1', { reply_count: 2 }))).toBe('2 1');
  expect(state().threads.get('1')).toMatchObject({ expanded: true, hasMore: true });

  void state().renew();
  state().handleLike(comment('2'));
  await answerPage(comment('2'), comment('1')); // a response from before the like
  expect(state().roots[0]).toMatchObject({ is_liked: true });
  await answer({ is_liked: true, like_count: 1 });
  void state().renew();
  await answer(new Error('网络不好'));
  expect(roots()).toBe('2 1');
  expect(await renewWith(comment('9'), comment('8'))).toBe('9 8');

  send('我的');
  await answer(comment('20', { is_mine: true }));
  expect(roots()).toBe('20 9 8');
  // Comments between 9 and 20 may not have loaded yet.
  expect(await renewWith(comment('21'), comment('20'))).toBe('21 20');
});

test('shows a new reply after the existing ones, even if the replies or the whole list load later', async () => {
  const { state, send, answerPage, answer, replies, root, scrolledTo } = openComments();
  void state().reload();
  await answerPage(comment('1', { reply_count: 2 }));
  state().handleReply(comment('1'));
  send('好看');
  await answerPage();
  await answer(reply('90'));
  expect(scrolledTo).toEqual([]); // the request for the existing replies is still pending
  await answer(new Error('网络不好'));
  expect(scrolledTo).toEqual([['90']]);
  expect(state().threads.get('1')).toMatchObject({ expanded: false, loading: false });

  void state().handleExpandReplies('1');
  await answerPage(reply('11'), reply('12'));
  expect(replies()).toBe('11 12 90');
  expect(root()?.reply_count).toBe(3);

  void state().reload();
  state().handleReply(comment('1'));
  send('真的');
  await answer({ items: [] }, 1);
  await answer(reply('91'), 1);
  await answer({ items: [reply('11'), reply('12')], pageSize: 2 }, 1);
  await answerPage(comment('1', { reply_count: 2 })); // as it was before the reply
  expect(replies()).toBe('11 12 91');
  expect(root()?.reply_count).toBe(3);
});

test.each([
  ['an approved root', comment('1', { reply_count: 4 }), 5],
  ['a root under review', comment('1', { moderation_status: UNDER_REVIEW, reply_count: 4 }), 10],
  ['an approved reply', reply('11'), 9],
  ['a reply under review', reply('11', { moderation_status: UNDER_REVIEW }), 10],
])('deleting %s leaves a correct count and clears the reply target', async (_, deleted, left) => {
  const { state, draft, answerPage, answer, count } = openComments(10);
  void state().reload();
  await answerPage(deleted.root_comment_id ? comment('1', { reply_count: 1 }) : deleted);
  void state().handleExpandReplies('1');
  await answerPage(reply('11', deleted.root_comment_id ? deleted : {}));

  state().handleReply(reply('11'));
  state().handleDelete(deleted);
  const { options } = useDialogStore.getState();
  if (options) void confirmDialog(options);
  await answer(new Error('稍后再试'));
  await answerPage(deleted); // the comment still exists
  expect(count()).toBe(10);
  if (options) void confirmDialog(options);
  await answer(undefined);
  expect(count()).toBe(left);
  expect(draft().replyingTo).toBeUndefined(); // the comment no longer exists
});

test("a root comment stays marked until the viewer's last reply under review is deleted", async () => {
  const { state, send, answer, answerPage, root, count } = openComments();
  void state().reload();
  await answerPage(comment('1'));
  void state().handleExpandReplies('1');
  await answerPage();
  for (const id of ['91', '92']) {
    state().handleReply(comment('1'));
    send(id);
    await answer(reply(id, { moderation_status: UNDER_REVIEW, is_mine: true }));
    await answerPage();
  }
  expect([root()?.reply_count, count()]).toEqual([0, 10]);
  for (const [id, isMarked] of [
    ['91', true],
    ['92', false],
  ] as const) {
    state().handleDelete(reply(id));
    const { options } = useDialogStore.getState();
    if (options) void confirmDialog(options);
    await answer(undefined);
    expect(root()?.has_my_unapproved_replies).toBe(isMarked);
  }
});

test('loads older comments only once the latest reload has finished', async () => {
  const { state, answer, answerPage, roots } = openComments();
  void state().reload();
  await answerPage(comment('9'), comment('8'));
  void state().handleLoadMoreRoots();
  void state().reload();
  void state().handleLoadMoreRoots();
  await answer({ items: [comment('10'), comment('9')], pageSize: 2 }, 1);
  await answerPage(comment('7'));
  expect(roots()).toBe('10 9');
  void state().handleLoadMoreRoots();
  expect(await answerPage(comment('8'))).toBe('getList {"cursor":9}');
  expect(roots()).toBe('10 9 8');
});

test('keeps a rejected comment in the composer, even if "reply" is tapped in the meantime', async () => {
  const { state, send, draft, answer, answerPage, roots, count } = openComments();
  send('第一');
  send('第一');
  state().handleReply(comment('1'));
  await answerPage();
  await answer(new Error('评论太频繁'));
  expect(draft()).toEqual({ text: '第一', replyingTo: undefined });
  expect(state().submitting).toBe(false);
  send('第一');
  state().handleReply(comment('1')); // the reply target applies to the next comment
  await answerPage();
  await answer(comment('90'));
  expect([draft().text, roots(), count()]).toEqual(['', '90', 11]);
  expect(draft().replyingTo?.comment_id).toBe('1');
});

test('reports a failure if the comment is neither returned nor listed', async () => {
  const { send, draft, answer, answerPage, roots } = openComments();
  send('第一');
  await answerPage();
  await answer(null);
  await answerPage();
  await nextTick(); // the toast appears one tick later
  expect(useMessageStore.getState().messageInfo?.message).toBe('发送失败');
  expect([draft().text, roots()]).toEqual(['第一', '']);
});

test("a deleted comment doesn't reappear with a page that was requested earlier", async () => {
  const { state, send, answer, answerPage, replies } = openComments();
  void state().reload();
  await answerPage(comment('1', { reply_count: 2 }));
  void state().handleExpandReplies('1');
  await answerPage(reply('11'), reply('12'));
  state().handleReply(comment('1'));
  send('说错了');
  await answer(reply('90'));
  void state().handleLoadMoreReplies('1');
  state().handleDelete(reply('90'));
  const { options } = useDialogStore.getState();
  if (options) void confirmDialog(options);
  await answer(undefined, 1);
  await answerPage(reply('13'), reply('90'));
  expect(replies()).toBe('11 12 13');
  expect(state().threads.get('1')?.hasMore).toBe(true);
});

test('sends taps on a heart one at a time, and ends with the state of the server', async () => {
  const { state, answer, answerPage, root } = openComments();
  void state().reload();
  await answerPage(comment('1', { like_count: 5 }));
  const tap = () => state().handleLike(comment('1', { like_count: 5 }));
  const heart = () => [root()?.is_liked, root()?.like_count];

  tap();
  expect(heart()).toEqual([true, 6]);
  tap();
  expect(heart()).toEqual([false, 5]);
  await answer({ is_liked: true, like_count: 8 });
  expect(heart()).toEqual([false, 5]);
  await answer({ is_liked: false, like_count: 7 });
  expect(heart()).toEqual([false, 7]);

  // The first like fails, so there is nothing for the second tap to undo.
  tap();
  tap();
  await answer(new Error('评论已删除'));
  expect(await answer(null)).toBeUndefined();
  expect(heart()).toEqual([false, 7]);
});

test("keeps an earlier like if the comments reload during a guest's sign-in", async () => {
  const { state, answer, answerPage, root } = openComments();
  void state().reload();
  await answerPage(comment('1'));
  let onSuccess: unknown;
  jest.spyOn(LoginGate, 'ensure').mockImplementationOnce((gate) => {
    onSuccess = gate.onSuccess;
    return false;
  });
  state().handleLike(comment('1'));
  void state().reload();
  await answerPage(comment('1', { is_liked: true, like_count: 1 }));
  (onSuccess as () => void)();
  expect(await answer(null)).toBeUndefined(); // nothing is sent
  expect(root()).toMatchObject({ is_liked: true, like_count: 1 });
});

test('keeps a like that is given while the comments of an earlier visit reload', async () => {
  const { state, answer, answerPage, root } = openComments();
  void state().reload();
  await answerPage(comment('1'));
  void state().reload();
  state().handleLike(comment('1'));
  await answer({ is_liked: true, like_count: 1 }, 1);
  await answerPage(comment('1')); // a response from before the like
  await answerPage(comment('1', { is_liked: true, like_count: 1 }));
  expect(root()).toMatchObject({ is_liked: true, like_count: 1 });
  expect(state().initialLoading).toBe(false);
});

test('keeps a thread open if the user likes one of its replies while the comments reload', async () => {
  const { state, answer, answerPage, replies } = openComments();
  void state().reload();
  await answerPage(comment('1', { reply_count: 1 }));
  void state().reload();
  void state().handleExpandReplies('1');
  await answer({ items: [reply('11')], pageSize: 2 }, 1);
  state().handleLike(reply('11'));
  await answer({ is_liked: true, like_count: 1 }, 1);
  await answerPage(comment('1', { reply_count: 1 }));
  expect(replies()).toBe('11');
});

test('ignores a refresh while older comments are loading', async () => {
  const { state, answer, roots } = openComments();
  void state().reload();
  await answer({ items: [comment('3'), comment('2')], pageSize: 2 });
  void state().handleLoadMoreRoots();
  void state().renew();
  await answer({ items: [comment('9'), comment('8')], pageSize: 2 }, 1);
  await answer({ items: [comment('1')], pageSize: 2 });
  expect(roots()).toBe('3 2 1');
});
