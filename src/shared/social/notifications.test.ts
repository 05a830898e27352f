import {
  getNotificationTypesByScene,
  isSystemNotificationType,
  NOTIFICATION_SCENE_TYPE_MAP,
  NotificationType,
} from './notifications';

test('each scene contains the notification types that the server counts', () => {
  expect(NOTIFICATION_SCENE_TYPE_MAP).toEqual({
    non_chat_message: [1, 2, 3, 4, 5, 6, 7, 8, 10, 11, 12, 13, 15, 16, 17, 18, 19, 20, 21, 22],
    chat_skit: [],
    chat_character: [],
    moment_interaction: [1, 2, 3, 4],
    system_message: [6, 7, 8, 10, 11, 12, 13, 15, 16, 17, 18, 19, 20, 21, 22],
  });
  expect(getNotificationTypesByScene('constructor')).toBeUndefined();
});

test('a work comment is a system notification, but a chat message is not', () => {
  expect(isSystemNotificationType(NotificationType.NEW_CHAT_MESSAGE)).toBe(false);
  expect(isSystemNotificationType(NotificationType.WORK_COMMENT)).toBe(true);
});
