import type { NotificationType } from './notifications';

export type NotificationRecord = {
  notification_id: string;
  type: NotificationType;
  title?: string;
  content?: string;
  created_at: number;
  is_read: boolean;
  /**
   * The user who caused the notification. Missing or empty for some types, such as likes of a work.
   */
  actor_user_id?: string;
  actor_nickname?: string;
  actor_avatar_url?: string;
  related_type?: string;
  related_id?: string;
  context_id?: string;
};
