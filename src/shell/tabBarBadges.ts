import { TabBarBadgeKind } from '@/features/sessions/unread/TabBarIconWithBadge';
import type { UnreadCountByScene } from '@/features/sessions/unread/useNotificationUnreadStore';
import { NotificationScene } from '@/shared/social/notifications';
import { ownValue } from '@/shared/util/values';

/** Each tab's badge shows the sum of the unread counts of its `scenes`. */
const BADGE_GROUPS: Record<string, { scenes: NotificationScene[]; kind: TabBarBadgeKind }> = {
  messages: {
    scenes: [
      NotificationScene.ChatSkit,
      NotificationScene.ChatCharacter,
      NotificationScene.SystemMessage,
    ],
    kind: TabBarBadgeKind.Unread,
  },
  'user-moments': {
    scenes: [NotificationScene.MomentInteraction],
    kind: TabBarBadgeKind.MiniPhoneUnread,
  },
  'mini-phone': {
    scenes: [NotificationScene.ChatCharacter],
    kind: TabBarBadgeKind.MiniPhoneUnread,
  },
};

export const TAB_BAR_BADGE_SCENES = [
  ...new Set(Object.values(BADGE_GROUPS).flatMap(({ scenes }) => scenes)),
];

export function getTabBarBadge(itemName: string, counts: UnreadCountByScene) {
  const group = ownValue(BADGE_GROUPS, itemName);
  return (
    group && {
      badgeCount: group.scenes.reduce((sum, scene) => sum + (counts[scene] ?? 0), 0),
      badgeKind: group.kind,
    }
  );
}
