import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { displayNickname } from '@/ui/display/displayNickname';

type PostInteractionBarProps = {
  confessionId: string;
  voteScore: number;
  commentCount: number;
  likerNicknames: readonly string[] | null | undefined;
};

/** Shows who likes a post and how many comments it has. */
export function PostInteractionBar({
  confessionId,
  voteScore,
  commentCount,
  likerNicknames,
}: PostInteractionBarProps) {
  const names = likerNicknames ?? [];
  const hasLikes = voteScore > 0 && names.length > 0;
  const hasComments = commentCount > 0;
  if (!hasLikes && !hasComments) return null;
  return (
    <View style={styles.bar}>
      {hasLikes && (
        <TrackReport name="点赞用户" event={TrackEventType.Expose}>
          <View style={styles.line}>
            <Icon name="heart-outline" size={14} color="#576B95" style={styles.heart} />
            <Text style={styles.names}>{names.map(displayNickname).join('、')}</Text>
          </View>
        </TrackReport>
      )}
      {hasLikes && hasComments && <View style={styles.divider} />}
      {hasComments && (
        <TrackReport name="展开评论" event={[TrackEventType.Expose, TrackEventType.Click]}>
          <PressableExt
            accessibilityLabel="展开评论"
            hitSlop={6}
            onPress={() =>
              router.navigate({ pathname: '/confession-detail', params: { postId: confessionId } })
            }
            style={[styles.line, styles.comments]}
          >
            <Icon name="comment-outline" size={14} color="#576B95" />
            <Text style={styles.count}>{commentCount}条评论</Text>
            <Text style={styles.open}>展开评论</Text>
          </PressableExt>
        </TrackReport>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    marginLeft: 60,
    marginRight: 16,
    marginBottom: 12, // so that it is closer to its own post than to the next one
    borderRadius: 4,
    backgroundColor: '#F7F7F7',
  },
  line: { flexDirection: 'row', gap: 8, paddingHorizontal: 8, paddingVertical: 6 },
  heart: { lineHeight: 19 },
  names: {
    flex: 1,
    minWidth: 0, // otherwise a long name makes the text wider than the page in browsers
    fontSize: 13,
    lineHeight: 19,
    fontWeight: '500',
    color: '#576B95',
  },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: '#E0E0E0' },
  comments: { alignItems: 'center', minHeight: 32 },
  count: { fontSize: 13, lineHeight: 19, color: '#999' },
  open: { fontSize: 13, lineHeight: 19, color: '#576B95' },
});
