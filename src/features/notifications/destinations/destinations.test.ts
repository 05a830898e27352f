import { NotificationType } from '@/shared/social/notifications';
import { resolveNotificationDestination } from './resolveNotificationDestination';
import { readPushOpen, resolvePushOpen } from './resolvePushOpen';

const about = (related_type: string, related_id = '7', context_id?: string) => ({
  related_type,
  related_id,
  context_id,
});

const post = { kind: 'confession-detail', postId: '3' };
const work = { kind: 'work-overview' };

test.each([
  ['REPLY', about('comment', '7', '3'), { ...post, commentId: '7' }],
  ['UPVOTE', about('confession', '3', '3'), { ...post, commentId: undefined }],
  ['UPVOTE', about('confession', '3'), { kind: 'none' }],
  ['MODERATION_REJECTED', about('confession', '3', '3'), { kind: 'none' }],
  ['WORK_COMMENT_LIKED', about('work_comment', '7', '3'), { ...work, userId: '3' }],
  ['WORK_COMMENT', about('work_comment', '7'), { kind: 'none' }],
  ['CREATION_PUBLISH_APPROVED', about('work_comment', '7', '3'), { ...work, userId: '7' }],
  ['CREATION_PUBLISH_REJECTED', about('user_agent'), { kind: 'creation-editor', userId: '7' }],
  ['CREATION_PUBLISH_REJECTED', about('user_agent', ''), { kind: 'none' }],
  ['VOICE_MATERIAL_REMOVED', about('user_agent'), { kind: 'user-profile', userId: '7' }],
  ['PROMOTION_INVITE_CLAIMED', about('user_task'), { kind: 'user-task-submit', userTaskId: '7' }],
  ['EARNINGS_WITHDRAW_PAID', about('', ''), { kind: 'user-earnings-withdraw' }],
] as const)('a %s notification about %o opens %o', (type, target, destination) => {
  const found = resolveNotificationDestination({ type: NotificationType[type], ...target });
  expect(found).toMatchObject(destination);
});

const push = (type: NotificationType, target = about('comment', '7', '3')) => ({
  open: { type, ...target },
});

test.each([
  [push(NotificationType.COMMENT), { kind: 'detail' }],
  [{ open: JSON.stringify(push(NotificationType.COMMENT).open) }, { kind: 'detail' }],
  [
    push(NotificationType.COMMENT, about('confession')),
    { kind: 'list', scene: 'moment_interaction' },
  ],
  [push(NotificationType.MODERATION_REJECTED), { kind: 'list', scene: 'system_message' }],
  [push(NotificationType.NEW_CHAT_MESSAGE), { kind: 'tab', pathname: '/(tabs)/messages' }],
  [push(NotificationType.NEW_POST), { kind: 'none' }],
  [{ text: '没有去处' }, { kind: 'none' }],
  [null, { kind: 'none' }],
])('a tapped push with %j opens %j', (data, opened) => {
  expect(resolvePushOpen(data)).toMatchObject(opened);
});

test.each([
  ['/notifications', '推送 open 不是对象'],
  [[], '推送 open 不是对象'],
  [{ ...about('comment'), type: 23 }, '推送 open.type 无法识别'],
  [{ ...about('comment'), type: 'COMMENT' }, '推送 open.type 无法识别'],
  [{ ...about('comment', ''), type: 1 }, '推送 open 缺少关联目标'],
])('rejects a push with the target %j', (open, reason) => {
  jest.spyOn(console, 'warn').mockImplementation();
  expect(() => readPushOpen(open)).toThrow(reason);
});
