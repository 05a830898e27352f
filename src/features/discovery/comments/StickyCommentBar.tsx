import type { Ref } from 'react';
import {
  CommentBar,
  type CommentBarHandle,
  type CommentBarLook,
} from '@/features/posts/comment-bar/CommentBar';
import { WORK_OVERVIEW_COLORS } from '../work-overview/colors';

export type StickyCommentBarHandle = CommentBarHandle;

type StickyCommentBarProps = {
  value: string;
  onChangeText: (text: string) => void;
  replyToNickname?: string;
  onCancelReply: () => void;
  onSubmit: () => unknown;
  submitting?: boolean;
  ref?: Ref<StickyCommentBarHandle>;
};

export function StickyCommentBar(props: StickyCommentBarProps) {
  const { replyToNickname } = props;
  return (
    <CommentBar
      {...props}
      look={LOOK}
      placeholder={replyToNickname ? `回复 @${replyToNickname}` : '输入你的评论...'}
    />
  );
}

const LOOK: CommentBarLook = {
  background: WORK_OVERVIEW_COLORS.surfaceSolid,
  border: WORK_OVERVIEW_COLORS.border,
  field: 'rgba(255, 255, 255, 0.08)',
  text: WORK_OVERVIEW_COLORS.textPrimary,
  secondaryText: WORK_OVERVIEW_COLORS.textSecondary,
  faintText: WORK_OVERVIEW_COLORS.textFaint,
  maxFieldHeight: 80,
};
