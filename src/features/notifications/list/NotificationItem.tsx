import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { NotificationRecord } from '@/shared/social/notification-record';
import { Icon } from '@/ui/controls/Icon';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { PressableExt } from '@/ui/controls/PressableExt';
import { BadgeDot } from '@/ui/display/BadgeDot';
import { RelativeTime } from '@/ui/display/RelativeTime';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { useTheme } from '@/ui/theme/useTheme';
import { resolveNotificationDestination } from '../destinations/resolveNotificationDestination';
import { describeNotification } from './describeNotification';

type NotificationItemProps = {
  notification: NotificationRecord;
  /** Whether to show a spinner instead of the link. */
  isOpening: boolean;
  onPress: (notification: NotificationRecord) => void;
};

const AVATAR_SIZE = 44;

export const NotificationItem = memo(function NotificationItem({
  notification,
  isOpening,
  onPress,
}: NotificationItemProps) {
  const { colors } = useTheme();
  const { notification_id, type, created_at, is_read } = notification;
  const { isSystem, heading, body, mark, isActionOnly } = describeNotification(notification);
  const { kind, previewText } = resolveNotificationDestination(notification);
  return (
    <TrackReport
      name="通知项"
      event={[TrackEventType.Expose, TrackEventType.Click]}
      exposeKey={notification_id}
      extra={{ notification_id, notification_type: type }}
    >
      <PressableExt onPress={() => onPress(notification)} style={styles.row}>
        <View style={styles.avatar}>
          {isSystem ? (
            <View style={[styles.bell, { backgroundColor: colors.surfaceMuted }]}>
              <Icon name="bell-outline" size={24} color={colors.textSecondaryOnLight} />
            </View>
          ) : (
            <UserAvatar
              nickname={notification.actor_nickname}
              avatarUrl={notification.actor_avatar_url}
              size={AVATAR_SIZE}
            />
          )}
          <BadgeDot visible={!is_read} style={styles.dot} />
        </View>
        <View style={[styles.main, { borderBottomColor: colors.divider }]}>
          <View style={styles.texts}>
            <Text
              style={[styles.heading, { color: colors.secondary }]}
              numberOfLines={isSystem || kind === 'none' ? undefined : 1}
            >
              {heading}
            </Text>
            {body !== '' && (
              <View style={styles.body}>
                {mark && (
                  <Icon
                    name={mark === 'like' ? 'heart-outline' : 'thumb-down-outline'}
                    size={16}
                    color={mark === 'like' ? colors.secondary : colors.textTertiaryOnLight}
                    style={styles.mark}
                  />
                )}
                <Text
                  style={[
                    styles.text,
                    {
                      color: isActionOnly ? colors.textTertiaryOnLight : colors.textPrimaryOnLight,
                    },
                  ]}
                  numberOfLines={6}
                >
                  {body}
                </Text>
              </View>
            )}
            <RelativeTime
              timestamp={created_at}
              locale="zh"
              style={[styles.time, { color: colors.textTertiaryOnLight }]}
            />
          </View>
          {(previewText !== '' || isOpening) && (
            <View style={[styles.link, { backgroundColor: colors.surfaceMuted }]}>
              {isOpening ? (
                <LateSpinner />
              ) : (
                <Text
                  style={[styles.linkText, { color: colors.textSecondaryOnLight }]}
                  numberOfLines={3}
                >
                  {previewText}
                </Text>
              )}
            </View>
          )}
        </View>
      </PressableExt>
    </TrackReport>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingLeft: 16 },
  avatar: { width: AVATAR_SIZE, height: AVATAR_SIZE, marginTop: 12 },
  bell: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 4 },
  dot: { top: -4, right: -4 },
  main: {
    flex: 1,
    flexDirection: 'row',
    gap: 12,
    paddingVertical: 12,
    paddingRight: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  texts: { flex: 1, gap: 4 },
  heading: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  body: { flexDirection: 'row', gap: 4 },
  mark: { lineHeight: 22 },
  text: { flexShrink: 1, minWidth: 0, fontSize: 15, lineHeight: 22 },
  time: { fontSize: 12, lineHeight: 18 },
  link: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 4,
    borderRadius: 4,
  },
  linkText: { fontSize: 12, lineHeight: 16, textAlign: 'center' },
});
