import type { ValueOf } from '@/shared/util/types';
import { ownValue } from '@/shared/util/values';

export enum NotificationType {
  COMMENT = 1,
  REPLY = 2,
  UPVOTE = 3,
  DOWNVOTE = 4,
  NEW_POST = 5,
  MODERATION_REJECTED = 6,
  REPORT_ACCEPTED = 7,
  REPORTED = 8,
  NEW_CHAT_MESSAGE = 9,
  CREATION_PUBLISH_REJECTED = 10,
  CREATION_PUBLISH_APPROVED = 11,
  VOICE_MATERIAL_REMOVED = 12,
  PROMOTION_INVITE_CLAIMED = 13,
  BLUEPRINT_LIKED = 15,
  USER_TASK_SUBMISSION_APPROVED = 16,
  USER_TASK_SUBMISSION_REJECTED = 17,
  EARNINGS_WITHDRAW_PAID = 18,
  EARNINGS_WITHDRAW_REJECTED = 19,
  WORK_COMMENT_LIKED = 20,
  WORK_COMMENT = 21,
  WORK_COMMENT_REPLY = 22,
}

/** The categories by which unread messages and notifications are counted. */
export const NotificationScene = {
  NonChatMessage: 'non_chat_message',
  ChatSkit: 'chat_skit',
  ChatCharacter: 'chat_character',
  MomentInteraction: 'moment_interaction',
  SystemMessage: 'system_message',
} as const;
export type NotificationScene = ValueOf<typeof NotificationScene>;

const MOMENT_INTERACTION_TYPES = [
  NotificationType.COMMENT,
  NotificationType.REPLY,
  NotificationType.UPVOTE,
  NotificationType.DOWNVOTE,
];

const SYSTEM_MESSAGE_TYPES = [
  NotificationType.MODERATION_REJECTED,
  NotificationType.REPORT_ACCEPTED,
  NotificationType.REPORTED,
  NotificationType.CREATION_PUBLISH_REJECTED,
  NotificationType.CREATION_PUBLISH_APPROVED,
  NotificationType.VOICE_MATERIAL_REMOVED,
  NotificationType.PROMOTION_INVITE_CLAIMED,
  NotificationType.BLUEPRINT_LIKED,
  NotificationType.USER_TASK_SUBMISSION_APPROVED,
  NotificationType.USER_TASK_SUBMISSION_REJECTED,
  NotificationType.EARNINGS_WITHDRAW_PAID,
  NotificationType.EARNINGS_WITHDRAW_REJECTED,
  NotificationType.WORK_COMMENT_LIKED,
  NotificationType.WORK_COMMENT,
  NotificationType.WORK_COMMENT_REPLY,
];

export const NOTIFICATION_SCENE_TYPE_MAP: Readonly<
  Record<NotificationScene, readonly NotificationType[]>
> = {
  non_chat_message: [
    ...MOMENT_INTERACTION_TYPES,
    NotificationType.NEW_POST,
    ...SYSTEM_MESSAGE_TYPES,
  ],
  chat_skit: [],
  chat_character: [],
  moment_interaction: MOMENT_INTERACTION_TYPES,
  system_message: SYSTEM_MESSAGE_TYPES,
};

export function getNotificationTypesByScene(
  scene: string,
): readonly NotificationType[] | undefined {
  return ownValue(NOTIFICATION_SCENE_TYPE_MAP, scene);
}

/** Whether the scene counts unread chat messages instead of notifications. */
export function isSessionChatUnreadScene(scene: string): boolean {
  return scene === NotificationScene.ChatSkit || scene === NotificationScene.ChatCharacter;
}

export function isSystemNotificationType(type: number): boolean {
  return SYSTEM_MESSAGE_TYPES.includes(type);
}
