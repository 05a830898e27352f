import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { displayNickname } from '@/ui/display/displayNickname';
import { useTheme } from '@/ui/theme/useTheme';
import { CommentBar, type CommentBarHandle } from '../comment-bar/CommentBar';
import { commentDrafts } from './commentDrafts';

type CommentInputProps = { postId: string; onSubmit: () => unknown };

/** The input bar for comments. Guests have to sign in before they can type. */
export function CommentInput({ postId, onSubmit }: CommentInputProps) {
  const { colors } = useTheme();
  const bar = useRef<CommentBarHandle>(null);
  const isSignedIn = useGlobalAuthStore((state) => state.isAuthenticated);
  const { text, replyingTo, isFocusRequested, sending } = commentDrafts.useDraft(postId);

  useEffect(() => {
    if (!isFocusRequested || !isSignedIn) return;
    bar.current?.focus();
    commentDrafts.write(postId, { isFocusRequested: false });
  }, [isFocusRequested, isSignedIn]);

  const cancelReply = () => {
    commentDrafts.write(postId, { text: '', replyingTo: undefined });
    dismissKeyboard();
  };
  const replyToNickname = replyingTo && displayNickname(replyingTo.nickname);
  const placeholder = replyToNickname ? `回复 @${replyToNickname}…` : '添加评论…';

  return (
    <View>
      <CommentBar
        ref={bar}
        look={{
          background: colors.surface,
          border: colors.divider,
          field: colors.surfaceMuted,
          text: colors.textPrimaryOnLight,
          secondaryText: colors.textSecondaryOnLight,
          faintText: colors.textTertiaryOnLight,
          maxFieldHeight: 51,
        }}
        placeholder={placeholder}
        value={text}
        onChangeText={(newText) => commentDrafts.write(postId, { text: newText })}
        replyToNickname={replyToNickname}
        onCancelReply={cancelReply}
        onSubmit={onSubmit}
        submitting={sending !== null}
        trackNames={{ submit: replyingTo ? '提交回复' : '提交评论', cancelReply: '取消回复' }}
      />
      {!isSignedIn && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={placeholder}
          style={StyleSheet.absoluteFill}
          onPress={() => focusCommentInput(postId)}
        />
      )}
    </View>
  );
}

/** Focuses the input bar. With a `target`, the typed text becomes a reply to it. */
export function focusCommentInput(
  postId: string,
  target?: Parameters<typeof commentDrafts.write>[1]['replyingTo'],
): void {
  LoginGate.ensure({
    entry: LoginGateEntry.Action,
    onSuccess: () => {
      // A comment that is being sent keeps its target.
      const isSending = commentDrafts.read(postId).sending !== null;
      const reply = target && !isSending ? { replyingTo: target } : {};
      commentDrafts.write(postId, { ...reply, isFocusRequested: true });
    },
  });
}
