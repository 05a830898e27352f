import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PostCard } from '@/features/posts/card/PostCard';
import type { PostRecord, VoteResult } from '@/shared/social/post';
import { PostInteractionBar } from './PostInteractionBar';

type ConfessionPostItemProps = {
  post: PostRecord;
  onVote: (confessionId: string, result: VoteResult) => void;
};

export const ConfessionPostItem = memo(function ConfessionPostItem({
  post,
  onVote,
}: ConfessionPostItemProps) {
  const { confession_id, vote_score, comment_count, liker_nicknames } = post;
  return (
    <View style={styles.row}>
      <PostCard post={post} onVoteChange={(result) => onVote(confession_id, result)} />
      <PostInteractionBar
        confessionId={confession_id}
        voteScore={vote_score}
        commentCount={comment_count}
        likerNicknames={liker_nicknames}
      />
    </View>
  );
});

const styles = StyleSheet.create({ row: { marginBottom: 8 } });
