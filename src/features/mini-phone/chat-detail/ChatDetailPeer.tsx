import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { openBlueprintShowcasePage } from '@/features/works/openBlueprintShowcasePage';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ChatSessionPeer } from '@/shared/chat/session-info';
import { trimText } from '@/shared/util/text';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { useTheme } from '@/ui/theme/useTheme';

type ChatDetailPeerProps = { toUserId: string; toUser: ChatSessionPeer; isStory: boolean };

/**
 * Shows the chat's counterpart or story. A tap on the avatar opens the profile or the story's page.
 */
export function ChatDetailPeer({ toUserId, toUser, isStory }: ChatDetailPeerProps) {
  const { colors } = useTheme();
  const open = ({ user_id, fork_user_id }: ChatSessionPeer) =>
    isStory
      ? openBlueprintShowcasePage({ userId: fork_user_id ?? user_id })
      : router.navigate({ pathname: '/user-profile', params: { userId: user_id } });
  return (
    <View style={[styles.card, { backgroundColor: colors.surface }]}>
      <TrackReport
        name="查看聊天对象资料"
        event={TrackEventType.Click}
        extra={{ target_user_id: toUserId }}
      >
        <UserAvatar
          nickname={toUser.nickname}
          avatarUrl={toUser.avatar_url}
          size={56}
          onPress={toUser.user_id ? () => open(toUser) : undefined}
        />
      </TrackReport>
      <Text numberOfLines={1} style={[styles.name, { color: colors.onSurface }]}>
        {trimText(toUser.nickname) || '-'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 8, paddingVertical: 20, paddingHorizontal: 16 },
  name: { minHeight: 22, fontSize: 15, lineHeight: 22 },
});
