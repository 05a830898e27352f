import { StyleSheet, Text, View } from 'react-native';
import { dayjs } from '@/shared/dates';
import type { InvitedFriend } from '@/shared/energy/invites';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { USER_CENTER_COLORS } from '../userCenterColors';

export function FriendRow({ friend, isFirst }: { friend: InvitedFriend; isFirst: boolean }) {
  const nickname = friend.invitee_nickname || '用户';
  return (
    <View style={[styles.row, !isFirst && styles.withDivider]}>
      <UserAvatar nickname={nickname} avatarUrl={friend.invitee_avatar_url} size={40} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.nickname}>
          {nickname}
        </Text>
        <Text style={styles.time}>{dayjs(friend.created_at).format('YYYY-MM-DD HH:mm')}</Text>
      </View>
      <Text style={styles.energy}>{`+${friend.energy_amount}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  withDivider: {
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: USER_CENTER_COLORS.border,
  },
  texts: { flex: 1, gap: 2 },
  nickname: { fontSize: 15, lineHeight: 22, color: USER_CENTER_COLORS.textStrong },
  time: { fontSize: 12, lineHeight: 18, color: USER_CENTER_COLORS.textSecondary },
  energy: { fontSize: 17, lineHeight: 24, fontWeight: '600', color: USER_CENTER_COLORS.primary },
});
