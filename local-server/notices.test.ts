import { CHARACTER_DRAFT_EXAMPLE } from '@/shared/creation/helper-draft';
import type { NotificationRecord } from '@/shared/social/notification-record';
import { callServer } from './callServer';
import { createServer } from './server';
import { createWorld } from './world';

const world = createWorld();
const server = createServer({ world });

function join(nickname: string) {
  const account = world.users.add({ nickname });
  const { token } = world.users.startSession(account);
  const call = <T>(path: string, body?: object) =>
    callServer<T>(server, { path: `/api${path}`, token, body });
  const readNotices = async () => {
    const path = '/notifications/getList?scene=system_message';
    return (await call<{ items: NotificationRecord[] }>(path)).items;
  };
  const comment = async (userId: string, content: string, replyToCommentId?: string) => {
    const body = { userId, content, replyToCommentId };
    return (await call<{ comment_id: string }>('/works/comments/create', body)).comment_id;
  };
  return { user: account.user, call, comment, readNotices };
}

async function publishWork({ call }: ReturnType<typeof join>): Promise<string> {
  const creationDraft = {
    ...CHARACTER_DRAFT_EXAMPLE,
    content_tag_ids: ['1'],
    access_permit: 'public',
  };
  const created = await call<{ creatingUserId: string }>('/creation/createBlueprint', {
    creationDraft,
  });
  await call(`/creation/publish?targetUserId=${created.creatingUserId}`, {});
  world.agenda.finish();
  return created.creatingUserId;
}

test('the likes of a work share one notice, which is updated when a like is removed', async () => {
  const creator = join('作者');
  const [first, second] = [join('半糖去冰'), join('阿川')];
  const userId = await publishWork(creator);
  const like = ({ call }: typeof first) => call('/works/toggleLike', { userId });
  const likesTitles = async () =>
    (await creator.readNotices()).filter(({ type }) => type === 15).map(({ title }) => title);

  for (const user of [creator, first, second]) await like(user);
  expect(await likesTitles()).toEqual(['@半**冰 等 2 人喜欢了你的作品']);
  await creator.call('/notifications/markAllAsRead?scene=system_message', {});
  for (let round = 0; round < 2; round += 1) await like(second);
  expect(await likesTitles()).toEqual(['@半**冰 等 2 人喜欢了你的作品']);
  expect((await creator.readNotices())[0]).toMatchObject({ is_read: false, related_id: userId });
  await like(first);
  expect(await likesTitles()).toEqual(['@阿* 喜欢了你的作品']);
  await like(second);
  expect(await likesTitles()).toEqual([]);
});

test('a comment notifies each recipient once, and deleting it removes the notices', async () => {
  const [creator, reader, other] = [join('作者'), join('读者'), join('路人')];
  const userId = await publishWork(creator);
  const titlesOf = async ({ readNotices }: typeof reader) =>
    (await readNotices()).map(({ title }) => title);

  const commentId = await reader.comment(userId, '写得真好');
  await creator.comment(userId, '谢谢', commentId);
  await other.comment(userId, '同意', commentId);
  await other.call('/works/comments/toggleLike', { commentId });
  await other.comment(userId, '加微信 abc');
  expect(await titlesOf(reader)).toEqual([
    '路人 赞了你的评论',
    '路人 回复了你的评论',
    '作者 回复了你的评论',
  ]);
  const [answer, comment, review] = await creator.readNotices();
  expect([answer, comment]).toMatchObject([
    { title: expect.stringMatching(/^路人 评论了/), context_id: userId },
    { content: '写得真好', related_type: 'work_comment', related_id: commentId },
  ]);
  expect(review).toMatchObject({ title: '作品已发布上架', related_id: userId });
  await reader.call('/works/comments/delete', { commentId });
  expect(await titlesOf(reader)).toEqual([]);
  expect(await titlesOf(creator)).toEqual(['作品已发布上架']);
});
