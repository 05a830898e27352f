import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { openBlueprintShowcasePage } from '@/features/works/openBlueprintShowcasePage';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ChatSessionPeer } from '@/shared/chat/session-info';
import { trimText } from '@/shared/util/text';
import { useIsLate } from '@/ui/controls/useIsLate';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { useTheme } from '@/ui/theme/useTheme';

type ChatDetailPeerProps = { toUserId: string; toUser?: ChatSessionPeer; isStory: boolean };

const AVATAR_SIZE = 56;

/** Whom the conversation is with; the avatar leads to their page. */
export function ChatDetailPeer({ toUserId, toUser, isStory }: ChatDetailPeerProps) {
  const { colors } = useTheme();
  const isLate = useIsLate();
  const open = ({ user_id, fork_user_id }: ChatSessionPeer) =>
    isStory
      ? openBlueprintShowcasePage({ userId: fork_user_id ?? user_id })
      : router.navigate({ pathname: '/user-profile', params: { userId: user_id } });
  // For a moment the dash would only flash up before the name.
  const unknownName = toUser || isLate ? '-' : '';
  return (
    <View style={[styles.card, { backgroundColor: colors.surface }]}>
      {toUser ? (
        <TrackReport
          name="查看聊天对象资料"
          event={TrackEventType.Click}
          extra={{ target_user_id: toUserId }}
        >
          <UserAvatar
            nickname={toUser.nickname}
            avatarUrl={toUser.avatar_url}
            size={AVATAR_SIZE}
            onPress={toUser.user_id ? () => open(toUser) : undefined}
          />
        </TrackReport>
      ) : (
        <View style={[styles.noAvatar, { backgroundColor: colors.surfaceMuted }]} />
      )}
      <Text numberOfLines={1} style={[styles.name, { color: colors.onSurface }]}>
        {trimText(toUser?.nickname) || unknownName}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 8, paddingVertical: 20, paddingHorizontal: 16 },
  noAvatar: { width: AVATAR_SIZE, height: AVATAR_SIZE, borderRadius: 4 },
  name: { minHeight: 22, fontSize: 15, lineHeight: 22 },
});
