import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { formatLikeCount } from './formatLikeCount';

const LIKE_AVATAR_SIZE = 32;
const MAX_AVATAR_ROWS = 3;
const AVATARS_PER_ROW = 8;

type LikesRowProps = { voteScore: number; likerAvatars: readonly string[] | null | undefined };

export const LikesRow = memo(function LikesRow({ voteScore, likerAvatars }: LikesRowProps) {
  if (voteScore <= 0 && !likerAvatars?.length) return null;
  const count = formatLikeCount(voteScore);
  return (
    <View style={styles.row}>
      <View accessible accessibilityLabel={`${voteScore}人喜欢`} style={styles.count}>
        <Icon name="heart-outline" size={22} color="#666" />
        {count !== '' && <Text style={styles.countText}>{count}</Text>}
      </View>
      <View style={styles.avatars}>
        {likerAvatars?.slice(0, MAX_AVATAR_ROWS * AVATARS_PER_ROW).map((avatarUrl, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: several users can have the same picture
          <UserAvatar key={index} avatarUrl={avatarUrl} size={LIKE_AVATAR_SIZE} />
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  count: { width: 28, alignItems: 'center', paddingTop: 4 },
  countText: { fontSize: 13, lineHeight: 18, color: '#666' },
  avatars: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
});
