import { buildWorksCursor } from '@/features/works/worksPaging';
import { assertPublishDraft } from '@/shared/creation/publish-checks';
import { ModerationStatus } from '@/shared/social/moderation';
import { DiscoveryListSort } from '@/shared/works/lists';
import type { BlueprintListItem, WorkComment, WorkOverview } from '@/shared/works/records';
import { callServer } from './callServer';
import { createServer } from './server';
import { createWorld } from './world';
import { isLive } from './world/works';

const world = createWorld();
const publishedWorks = world.works.all.filter(isLive);
const server = createServer({ world });
const [account] = world.users.accounts;
if (!account) throw new Error('there is no account');
const { token } = world.users.startSession(account);

const call = <T>(path: string, body?: object) =>
  callServer<T>(server, { path: `/api${path}`, token, body });

test('the ready-made works meet the requirements for publishing', () => {
  for (const { draft } of publishedWorks) assertPublishDraft(draft);
});

test.each(Object.values(DiscoveryListSort))(
  'the pages sorted by "%s" contain every work',
  async (sort) => {
    type Page = { items: BlueprintListItem[]; pageSize: number };
    const load = (query: string) =>
      call<Page>(`/chat/getBlueprintAgentList?sort=${sort}${query}`).then(({ items }) => items);
    const shown = new Map<string, BlueprintListItem>();
    let page = await load('&limit=7');
    while (page.length === 7) {
      for (const work of page) shown.set(work.user_id, work);
      const last = page.at(-1);
      page = last ? await load(`&limit=7&cursor=${buildWorksCursor(last, sort)}`) : [];
    }
    for (const work of page) shown.set(work.user_id, work);
    const all = await load('&limit=50');
    expect(all).toHaveLength(publishedWorks.length);
    expect([...shown.keys()]).toEqual(all.map((work) => work.user_id));
  },
);

test('comments are saved, and deleting a root comment deletes its replies', async () => {
  const userId = world.works.findByKey('snowline')?.userId;
  const write = (content: string, replyToCommentId?: string) =>
    call<WorkComment>('/works/comments/create', { userId, content, replyToCommentId });
  const list = (query = '') =>
    call<{ items: WorkComment[] }>(`/works/comments/getList?userId=${userId}${query}`);

  const root = await write('热水壶写得最对');
  const reply = await write('同意', root.comment_id);
  await write('加微信细聊', reply.comment_id);
  await call('/works/comments/toggleLike', { commentId: root.comment_id });

  expect((await list()).items).toMatchObject([
    {
      is_mine: true,
      is_liked: true,
      like_count: 1,
      reply_count: 1,
      has_my_unapproved_replies: true,
    },
  ]);
  const replies = (await list(`&rootCommentId=${root.comment_id}`)).items;
  expect(replies).toMatchObject([
    { content: '同意', moderation_status: ModerationStatus.APPROVED },
    {
      root_comment_id: root.comment_id,
      reply_to_nickname: account.user.nickname,
      moderation_status: ModerationStatus.UNDER_REVIEW,
    },
  ]);
  const overview = () => call<WorkOverview>(`/works/getOverview?userId=${userId}`);
  expect((await overview()).comment_count).toBe(2);

  await call('/works/comments/delete', { commentId: root.comment_id });
  expect((await list()).items).toEqual([]);
  expect((await overview()).comment_count).toBe(0);
});

test('paging lists every comment exactly once, even if several were written in quick succession', async () => {
  const userId = world.works.findByKey('moon-post')?.userId;
  const texts = Array.from({ length: 12 }, (_, index) => `第${index + 1}句`);
  const writeAll = async (replyToCommentId?: string) => {
    for (const content of texts) {
      await call('/works/comments/create', { userId, content, replyToCommentId });
    }
  };
  const readAll = async (query = '') => {
    const shown: WorkComment[] = [];
    for (;;) {
      const cursor = shown.length > 0 ? `&cursor=${shown.at(-1)?.created_at}` : '';
      const path = `/works/comments/getList?userId=${userId}${query}${cursor}`;
      const { items } = await call<{ items: WorkComment[] }>(path);
      if (items.length === 0) return shown;
      shown.push(...items);
    }
  };

  await writeAll();
  const roots = await readAll();
  expect(roots.slice(0, 12).map(({ content }) => content)).toEqual(texts.toReversed());
  await writeAll(roots[0]?.comment_id);
  const replies = await readAll(`&rootCommentId=${roots[0]?.comment_id}`);
  expect(replies.map(({ content }) => content)).toEqual(texts);
});

test('befriending a character again returns the same copy and the same chat', async () => {
  const userId = world.works.findByKey('tuan-zi')?.userId;
  const befriend = (body: object) =>
    call<{ sessionId: string; toUserId: string }>('/chat/addFriend', body);
  const profile = () => call(`/users/getById?userId=${userId}&withFriendCheck=true`);

  const { sessionId, toUserId } = await befriend({ userId });
  expect(toUserId).not.toBe(userId);
  expect(await befriend({ userId: toUserId })).toMatchObject({ sessionId, toUserId });
  expect(await befriend({ userId, session_mode: 'skit' })).toMatchObject({ toUserId });
  expect(await profile()).toMatchObject({ isFriend: true, sessionId, toUserId });

  const copy = world.works.findCopy(toUserId);
  Object.assign(copy ?? {}, { intimacy: 460, ownerName: '阿树' });
  expect(await call('/users/deleteFriend', { userId })).toEqual({ deleted: true });
  expect(copy).toMatchObject({ intimacy: 0, ownerName: undefined });
  expect(await profile()).toMatchObject({ isFriend: false, sessionId: null });
});
