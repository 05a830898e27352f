import { memo } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { NicknameLine } from '@/features/sessions/NicknameLine';
import { MiniPhoneUnreadBadge } from '@/features/sessions/unread/MiniPhoneUnreadBadge';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { ChatSessionMode } from '@/shared/chat/sessions';
import { Icon } from '@/ui/controls/Icon';
import { displayNickname } from '@/ui/display/displayNickname';
import { UnreadCountBadge } from '@/ui/display/UnreadCountBadge';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { SESSION_AVATAR_SIZE, SessionRow } from './SessionRow';

type ChatListItemProps = {
  item: ChatSessionListItem;
  onPress: (item: ChatSessionListItem) => void;
  /** Opens a story's chat. Without this callback, the row has no badge for the chat. */
  onMinichatPress?: (item: ChatSessionListItem) => void;
  onLayout?: (event: LayoutChangeEvent) => void;
};

export const ChatListItem = memo(function ChatListItem({
  item,
  onPress,
  onMinichatPress,
  onLayout,
}: ChatListItemProps) {
  const { sessionId, toUserId, avatar_url, muted, unreadCount } = item;
  const nickname = displayNickname(item.nickname);
  const minichatCount = countBoundMinichatUnread(item);
  const hasMinichatBadge = onMinichatPress !== undefined && minichatCount > 0;

  return (
    <View onLayout={onLayout}>
      <TrackReport
        name="会话项"
        event={[TrackEventType.Expose, TrackEventType.Click]}
        exposeKey={sessionId}
        extra={{ target_user_id: toUserId, session_id: sessionId }}
      >
        <SessionRow
          accessibilityLabel={`Chat with ${nickname}`}
          onPress={() => onPress(item)}
          avatar={
            <UserAvatar avatarUrl={avatar_url} nickname={nickname} size={SESSION_AVATAR_SIZE} />
          }
          title={<NicknameLine nickname={nickname} badges={item.nameBadges} />}
          preview={item.lastMessage}
          time={item.lastTime}
          unreadCount={unreadCount}
          marks={
            (muted || unreadCount > 0 || hasMinichatBadge) && (
              <View style={styles.marks}>
                {muted && <Icon name="bell-off-outline" size={14} color={colors.textPlaceholder} />}
                <UnreadCountBadge count={unreadCount} />
                {hasMinichatBadge && (
                  <View style={[styles.badgeSpace, minichatCount > 99 && styles.wideBadgeSpace]} />
                )}
              </View>
            )
          }
        />
      </TrackReport>
      {hasMinichatBadge && (
        <MiniPhoneUnreadBadge
          count={minichatCount}
          accessibilityLabel="微聊未读"
          onPress={() => onMinichatPress(item)}
          style={styles.minichatBadge}
        />
      )}
    </View>
  );
});

function countBoundMinichatUnread(item: ChatSessionListItem): number {
  const isBound = item.sessionMode === ChatSessionMode.Skit && item.boundMinichatSessionId;
  return (isBound && item.boundMinichatUnreadCount) || 0;
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  marks: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 18 },
  badgeSpace: { width: 36, height: 18 },
  wideBadgeSpace: { width: 44 },
  minichatBadge: { position: 'absolute', right: 16, bottom: 13, minWidth: 36 },
});
