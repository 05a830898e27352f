import { ContentItemType, MsgContentMaker } from '@/shared/chat/message-content';
import { AgentAccessPermit } from '@/shared/chat/sessions';
import type { ForkCustomSettingsResponse } from '@/shared/creation/fork-settings';
import { CHARACTER_DRAFT_EXAMPLE } from '@/shared/creation/helper-draft';
import { EnergyLogType } from '@/shared/energy/log-types';
import type { CommentRecord } from '@/shared/social/comment';
import type { NotificationRecord } from '@/shared/social/notification-record';
import { NotificationType } from '@/shared/social/notifications';
import type { PostRecord, VoteResult } from '@/shared/social/post';
import type { AgentFeatureSettings } from '@/shared/social/settings';
import { callServer } from './callServer';
import { createServer } from './server';
import { createWorld } from './world';

const world = createWorld();
const server = createServer({ world });
let userCount = 0;

/** Creates a user who has the given character as a friend. */
async function join(key = 'lin-xia') {
  userCount += 1;
  const account = world.users.add({
    phone: `1370000000${userCount}`,
    nickname: `读者${userCount}`,
  });
  const { token } = world.users.startSession(account);
  const call = <T>(path: string, body?: object) =>
    callServer<T>(server, { path: `/api${path}`, token, body });
  const { toUserId } = await call<{ toUserId: string }>('/chat/addFriend', {
    userId: world.works.findByKey(key)?.userId,
  });
  const list = async <T>(path: string) => (await call<{ items: T[] }>(path)).items;
  return {
    user: account.user,
    friendId: toUserId,
    call,
    feed: () => list<PostRecord>('/confessions/getPublicList'),
    notices: () => list<NotificationRecord>('/notifications/getList?scene=moment_interaction'),
    commentsOf: (id: string) =>
      list<CommentRecord>(`/confessions/comments/getListByConfessionId?confessionId=${id}`),
    write: (content: string, is_public = true) =>
      call<PostRecord>('/confessions/create', { content, is_public }),
  };
}

test('an AI friend likes a post, comments and replies, and a notice disappears with its comment', async () => {
  const { call, commentsOf, feed, friendId, notices, write } = await join();
  world.agenda.finish();
  expect(await feed()).toMatchObject([{ user_id: friendId }]);
  const { confession_id } = await write('今天加班到十点，好累');
  world.agenda.finish();
  const [comment] = await commentsOf(confession_id);
  expect(comment).toMatchObject({ user_id: friendId });
  const thanks = await call<CommentRecord>('/confessions/comments/create', {
    confession_id,
    parent_comment_id: comment?.comment_id,
    content: '谢谢你',
  });
  world.agenda.finish();
  const answer = (await commentsOf(confession_id)).at(-1);
  const about = { related_type: 'comment', context_id: confession_id };
  expect(await notices()).toMatchObject([
    { type: NotificationType.REPLY, related_id: answer?.comment_id, ...about },
    { type: NotificationType.COMMENT, related_id: comment?.comment_id, ...about },
    { type: NotificationType.UPVOTE, related_id: confession_id },
  ]);
  await call('/confessions/comments/delete', { id: thanks.comment_id });
  expect((await notices()).map(({ type }) => type)).toEqual([
    NotificationType.COMMENT,
    NotificationType.UPVOTE,
  ]);
});

test('in comments, a character remembers a name from the chat, but only for the user who gave it', async () => {
  const [introduced, other] = [await join(), await join()];
  const officialId = world.works.findByKey('lin-xia')?.userId;
  const post = world.posts.all.find(({ authorId }) => authorId === officialId);
  const { sessionId } = await introduced.call<{ sessionId: string }>('/chat/addFriend', {
    userId: officialId,
  });
  const contents = [{ type: ContentItemType.Text, value: '我叫小满' }];
  const content = MsgContentMaker.makeUserOrAgentByFront({ contents });
  await introduced.call('/chat/sendMessage', { sessionId, content });
  world.agenda.finish();
  const ask = async ({ call, commentsOf }: typeof introduced, words: string) => {
    await call('/confessions/comments/create', { confession_id: post?.id, content: words });
    world.agenda.finish();
    return (await commentsOf(post?.id ?? '')).at(-1)?.content;
  };
  expect(await ask(introduced, '今天买了双鞋')).not.toContain('小满');
  expect(await ask(introduced, '我叫什么？')).toContain('小满');
  expect(await ask(other, '我叫什么？')).not.toContain('小满');
});

test("below a public post, an AI friend doesn't mention what other users can't read", async () => {
  const { call, commentsOf, feed, write } = await join();
  world.agenda.finish();
  const [friendsPost] = await feed();
  for (const content of ['我明天要去医院', '好的', '晚安']) {
    const about = { confession_id: friendsPost?.confession_id };
    await call('/confessions/comments/create', { ...about, content });
    world.agenda.finish();
  }
  const post = await write('哈哈哈');
  world.agenda.finish();
  expect((await commentsOf(post.confession_id))[0]?.content).not.toContain('医院');
});

test('AI friends do nothing if the user has switched them off or has no energy', async () => {
  const { call, feed, user, write } = await join();
  const off = { ai_activity: { enabled: false, post_interval_days: null } };
  const on = { ai_activity: { enabled: true, post_interval_days: 1 } };
  const life = { ai_life_refresh: { enabled: true } };
  await call('/agent-features/completeSetup', { ...off, ...life });
  await write('有人吗');
  world.agenda.finish();
  expect(await feed()).toMatchObject([{ comment_count: 0, vote_score: 0 }]);
  await expect(
    call('/agent-features/saveSettings', {
      ai_activity: { enabled: true, post_interval_days: null },
      ...life,
    }),
  ).rejects.toThrow('请选择 AI 活动频率');
  world.energy.spend(user, 10_000, { type: 'purification' });
  const settings = await call<AgentFeatureSettings>('/agent-features/saveSettings', {
    ...on,
    ...life,
  });
  expect(settings.features.ai_activity).toMatchObject({
    effective: false,
    block_reason: expect.stringContaining('能量不足'),
  });
});

test('three AI friends use about as much energy per day as the settings estimate', async () => {
  const { call, feed, user } = await join();
  for (const key of ['cheng-ye', 'bai-li']) {
    await call('/chat/addFriend', { userId: world.works.findByKey(key)?.userId });
  }
  const start = Date.now();
  const before = user.energy + user.energy_pack;
  const clock = jest.spyOn(Date, 'now');
  for (let minute = 0; minute <= 24 * 60; minute += 10) {
    clock.mockReturnValue(start + minute * 60_000);
    await feed();
  }
  clock.mockRestore();
  expect(before - user.energy - user.energy_pack).toBeCloseTo(40, -1);
});

test("other users see no private posts, posts under review or posts by a user's own copies", async () => {
  const [writer, reader] = [await join(), await join()];
  world.agenda.finish();
  const posts = [
    await writer.write('只给自己看', false),
    await writer.write('加我微信'),
    ...(await writer.feed()),
  ];
  for (const { confession_id } of posts) {
    const path = `/confessions/getPublicById?id=${confession_id}`;
    await expect(reader.call(path)).rejects.toThrow('帖子不存在或已删除');
  }
  await expect(reader.call('/confessions/delete', { id: posts[0]?.confession_id })).rejects.toThrow(
    '帖子不存在或已删除',
  );
});

test('only the owner sees the changes to a copy', async () => {
  const [owner, reader] = [await join(), await join()];
  const copy = `forkUserId=${owner.friendId}`;
  const { settings } = await owner.call<ForkCustomSettingsResponse>(
    `/forkCustom/getSettings?${copy}`,
  );
  const { nickname, introduction } = settings.userFields;
  const own = { nickname: '小名', introduction: '只有我知道' };
  await owner.call(`/forkCustom/saveSettings?${copy}`, {
    settings: { ...settings, userFields: { ...settings.userFields, ...own } },
  });
  const { confession_id } = await owner.write('今天加班到十点，好累');
  world.agenda.finish();

  const guest = <T>(path: string) => callServer<T>(server, { path: `/api${path}` });
  for (const [call, shown] of [
    [owner.call, own],
    [reader.call, { nickname, introduction }],
    [guest, { nickname, introduction }],
  ] as const) {
    expect(await call(`/users/getById?userId=${owner.friendId}`)).toMatchObject(shown);
    const { items } = await call<{ items: CommentRecord[] }>(
      `/confessions/comments/getListByConfessionId?confessionId=${confession_id}`,
    );
    expect(items).toMatchObject([{ user_id: owner.friendId, nickname: shown.nickname }]);
    const post = await call<PostRecord>(`/confessions/getPublicById?id=${confession_id}`);
    expect(post.liker_nicknames).toEqual([shown.nickname]);
  }

  const [comment] = await reader.commentsOf(confession_id);
  const question = { parent_comment_id: comment?.comment_id, content: '你叫什么名字？' };
  await reader.call('/confessions/comments/create', { confession_id, ...question });
  world.agenda.finish();
  expect((await reader.commentsOf(confession_id)).at(-1)?.content).toContain(nickname);
});

test('after a character has become private, other users still see its public name', async () => {
  const [owner, reader] = [await join('cheng-ye'), await join()];
  const work = world.works.findByKey('cheng-ye');
  if (!work) throw new Error('The character is missing');
  const draft = { ...structuredClone(work.draft), access_permit: AgentAccessPermit.Private };
  const { nickname } = draft.userFields;
  draft.userFields.nickname = '私密的名字';
  world.works.goLive(work, { number: 2, draft, savedAt: Date.now() });

  const { confession_id } = await owner.write('今天加班到十点，好累');
  world.agenda.finish();
  const [comment] = await reader.commentsOf(confession_id);
  expect(comment).toMatchObject({ nickname });
  const question = { parent_comment_id: comment?.comment_id, content: '你叫什么名字？' };
  await reader.call('/confessions/comments/create', { confession_id, ...question });
  world.agenda.finish();
  expect((await reader.commentsOf(confession_id)).at(-1)?.content).toContain(nickname);

  world.energy.spend(owner.user, 1, { type: EnergyLogType.AgentMessage, work });
  const logs = await owner.call<{ items: object[] }>('/energy/getLogs');
  expect(logs.items[0]).toMatchObject({ agent_nickname: nickname });
});

test("only the owner sees how a private character reacts to the owner's post", async () => {
  const [owner, reader] = [await join(), await join()];
  const work = world.works.create(owner.user, CHARACTER_DRAFT_EXAMPLE);
  world.works.makeCopy(work, reader.user.user_id); // from a time when the character was public
  await owner.call('/chat/addFriend', { userId: work.userId });
  const { confession_id } = await owner.write('今天加班到十点，好累');
  world.agenda.finish();
  const { nickname } = CHARACTER_DRAFT_EXAMPLE.userFields;
  const comment = (await owner.commentsOf(confession_id)).find((one) => one.nickname === nickname);
  const thanks = { parent_comment_id: comment?.comment_id, content: `谢谢你，${nickname}` };
  await owner.call('/confessions/comments/create', { confession_id, ...thanks });
  for (const [{ call, commentsOf }, comment_count, vote_score] of [
    [owner, 3, 2],
    [reader, 1, 1],
  ] as const) {
    expect(await commentsOf(confession_id)).toHaveLength(comment_count);
    const post = await call<PostRecord>(`/confessions/getPublicById?id=${confession_id}`);
    expect(post).toMatchObject({ comment_count, vote_score });
  }
  const like = { related_type: 'confession', related_id: confession_id };
  expect(await reader.call('/confessions/votes/vote', like)).toMatchObject({ vote_score: 2 });
});

test('a profile shows the newest images that the viewer may see', async () => {
  const [writer, reader] = [await join(), await join()];
  for (const authorId of [writer.user.user_id, reader.friendId]) {
    for (const [picture, isPublic] of [
      ['old', true],
      ['new', true],
      ['private', false],
    ] as const) {
      world.posts.add({
        authorId,
        content: '',
        images: [`${picture}.webp`, `${picture}-2.webp`],
        isPublic,
      });
    }
    expect(await reader.call(`/users/getById?userId=${authorId}`)).toMatchObject({
      recent_image_urls: ['new.webp', 'new-2.webp', 'old.webp'],
    });
  }
});

test('purifying a post costs energy only once, and fails if the user has too little', async () => {
  const { call, user, write } = await join();
  const [first, second] = [await write('一'), await write('二')];
  const purify = ({ confession_id }: PostRecord) =>
    call(`/confessions/purify?id=${confession_id}`, {});
  world.energy.spend(user, 180, { type: 'purification' });
  await purify(first);
  await purify(first);
  expect(user.energy_pack).toBe(5);
  await expect(purify(second)).rejects.toThrow('净化能量不足');
  expect(user.energy_pack).toBe(5);
});

test('removing a like removes its notice, and posts of blocked users are hidden', async () => {
  const [writer, reader] = [await join(), await join()];
  const { confession_id } = await writer.write('你好');
  const vote = () =>
    reader.call<VoteResult>('/confessions/votes/vote', {
      related_type: 'confession',
      related_id: confession_id,
      vote_type: 1,
    });
  expect(await vote()).toEqual({ vote_type: 1, vote_score: 1 });
  expect(await writer.notices()).toHaveLength(1);
  expect(await vote()).toEqual({ vote_type: 0, vote_score: 0 });
  expect(await writer.notices()).toHaveLength(0);
  const target = { blockedType: 'user', blockedId: writer.user.user_id };
  const read = () => reader.call(`/confessions/getPublicById?id=${confession_id}`);
  await reader.call('/blocks/create', target);
  await expect(read()).rejects.toThrow('帖子不存在或已删除');
  await reader.call('/blocks/delete', target);
  await expect(read()).resolves.toMatchObject({ confession_id });
});
