import { NotificationScene } from '@/shared/social/notifications';

type SceneUi = {
  title: string;
  emptyTextUnread: string;
  emptyTextAll: string;
  showMarkAllRead: boolean;
};

export const NOTIFICATION_SCENE_UI: Readonly<Record<NotificationScene, SceneUi>> = {
  moment_interaction: {
    title: '与我的互动消息',
    emptyTextUnread: '暂无未读互动消息',
    emptyTextAll: '暂无互动消息',
    showMarkAllRead: true,
  },
  system_message: {
    title: '系统消息',
    emptyTextUnread: '暂无未读系统消息',
    emptyTextAll: '暂无系统消息',
    showMarkAllRead: true,
  },
  chat_skit: {
    title: '剧本消息',
    emptyTextUnread: '暂无未读剧本消息',
    emptyTextAll: '暂无剧本消息',
    showMarkAllRead: false,
  },
  chat_character: {
    title: '微聊消息',
    emptyTextUnread: '暂无未读微聊消息',
    emptyTextAll: '暂无微聊消息',
    showMarkAllRead: false,
  },
  non_chat_message: {
    title: '通知',
    emptyTextUnread: '暂无未读通知',
    emptyTextAll: '暂无通知',
    showMarkAllRead: false,
  },
};

export function parseNotificationScene(value: unknown): NotificationScene {
  const scenes: readonly unknown[] = Object.values(NotificationScene);
  return scenes.includes(value)
    ? (value as NotificationScene)
    : NotificationScene.MomentInteraction;
}

export function getNotificationEmptyText(scene: NotificationScene, onlyUnread: boolean): string {
  const { emptyTextUnread, emptyTextAll } = NOTIFICATION_SCENE_UI[scene];
  return onlyUnread ? emptyTextUnread : emptyTextAll;
}
