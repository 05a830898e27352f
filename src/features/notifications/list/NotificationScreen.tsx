import { StyleSheet, View } from 'react-native';
import type { NotificationScene } from '@/shared/social/notifications';
import { isQueryTrue } from '@/shared/util/values';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { PaginatedList } from '@/ui/list/PaginatedList';
import { useTheme } from '@/ui/theme/useTheme';
import { MarkAllReadHeaderAction } from './MarkAllReadHeaderAction';
import { NotificationItem } from './NotificationItem';
import {
  getNotificationEmptyText,
  NOTIFICATION_SCENE_UI,
  parseNotificationScene,
} from './notificationSceneUi';
import { useNotificationList } from './useNotificationList';

type NotificationScreenProps = { searchParams: { scene?: string; onlyUnread?: string } };

export function NotificationScreen({ searchParams }: NotificationScreenProps) {
  const scene = parseNotificationScene(searchParams.scene);
  const onlyUnread = isQueryTrue(searchParams.onlyUnread);
  return <NotificationList key={`${scene}-${onlyUnread}`} scene={scene} onlyUnread={onlyUnread} />;
}

type NotificationListProps = { scene: NotificationScene; onlyUnread: boolean };

function NotificationList({ scene, onlyUnread }: NotificationListProps) {
  const { colors } = useTheme();
  const { pagination, openingId, open, showAllAsRead } = useNotificationList(scene, onlyUnread);
  const { title, showMarkAllRead } = NOTIFICATION_SCENE_UI[scene];
  return (
    <View style={[styles.page, { backgroundColor: colors.surface }]}>
      <ScreenHeader
        title={title}
        right={
          showMarkAllRead && <MarkAllReadHeaderAction scene={scene} onSuccess={showAllAsRead} />
        }
        sideWidth={84}
      />
      <PaginatedList
        pagination={pagination}
        keyExtractor={(notification) => notification.notification_id}
        emptyIcon="bell-outline"
        emptyText={getNotificationEmptyText(scene, onlyUnread)}
        renderItem={(notification) => (
          <NotificationItem
            notification={notification}
            isOpening={openingId === notification.notification_id}
            onPress={open}
          />
        )}
        listProps={{
          // Keeps the rows of a scrolled list in place when newer notifications load above them.
          maintainVisibleContentPosition: { minIndexForVisible: 0, autoscrollToTopThreshold: 8 },
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
