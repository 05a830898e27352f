import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { NicknameLine } from '@/features/sessions/NicknameLine';
import { apiNotificationsGetList } from '@/features/sessions/unread/api';
import { formatSystemMessagePreview } from '@/features/sessions/unread/formatSystemMessagePreview';
import { useSystemMessagesEntry } from '@/features/sessions/unread/useSystemMessagesEntry';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { NotificationScene } from '@/shared/social/notifications';
import { Icon } from '@/ui/controls/Icon';
import { UnreadCountBadge } from '@/ui/display/UnreadCountBadge';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import { SESSION_AVATAR_SIZE, SessionRow } from './SessionRow';

/**
 * The first row of the messages tab. It shows the latest system notification. A tap opens the full
 * list.
 */
export function SystemMessageListEntry() {
  const { unreadCount, openSystemMessages } = useSystemMessagesEntry();
  const latest = useLatestSystemMessage();
  return (
    <TrackReport name="系统通知入口" event={[TrackEventType.Expose, TrackEventType.Click]}>
      <SessionRow
        accessibilityLabel="系统通知"
        onPress={openSystemMessages}
        avatar={
          <View style={styles.icon}>
            <Icon name="bullhorn" size={26} color="#FFFFFF" />
          </View>
        }
        title={<NicknameLine nickname="系统通知" />}
        // Empty until it is known whether there are any notifications.
        preview={latest === undefined ? null : formatSystemMessagePreview(latest ?? {})}
        time={latest?.created_at}
        unreadCount={unreadCount}
        marks={<UnreadCountBadge count={unreadCount} />}
      />
    </TrackReport>
  );
}

/** Loads the latest system notification whenever the page comes to the front. */
function useLatestSystemMessage() {
  const { data } = useQuery({
    queryKey: ['latest-system-message'],
    queryFn: async () => {
      const params = { scene: NotificationScene.SystemMessage, limit: 1 };
      const page = await apiNotificationsGetList({ params }, { silentError: true });
      return page.items[0] ?? null;
    },
    enabled: useFocusedForeground(),
  });
  return data;
}

const styles = StyleSheet.create({
  icon: {
    width: SESSION_AVATAR_SIZE,
    height: SESSION_AVATAR_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: '#5B8DEF',
  },
});
