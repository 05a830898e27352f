import { type Ref, useImperativeHandle, useRef } from 'react';
import { Keyboard, StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { isTrimmedEmpty } from '@/shared/util/text';
import { POST_CONFIG } from '@/shared/works/limits';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { WORK_OVERVIEW_COLORS } from '../work-overview/colors';

export type StickyCommentBarHandle = { focus: () => void };

type StickyCommentBarProps = {
  value: string;
  onChangeText: (text: string) => void;
  replyToNickname?: string;
  onCancelReply: () => void;
  onSubmit: (text: string) => unknown;
  submitting?: boolean;
  ref?: Ref<StickyCommentBarHandle>;
};

const colors = WORK_OVERVIEW_COLORS;

export function StickyCommentBar({
  value,
  onChangeText,
  replyToNickname,
  onCancelReply,
  onSubmit,
  submitting = false,
  ref,
}: StickyCommentBarProps) {
  const input = useRef<TextInputInstance>(null);
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }), []);
  const isSendable = !submitting && !isTrimmedEmpty(value);
  const replyTarget = replyToNickname && `回复 @${replyToNickname}`;

  const submit = () => {
    Keyboard.dismiss();
    onSubmit(value.trim());
  };

  return (
    <View style={styles.bar}>
      {replyTarget && (
        <View style={styles.target}>
          <Text numberOfLines={1} style={styles.targetText}>
            {replyTarget}
          </Text>
          <PressableExt
            accessibilityRole="button"
            accessibilityLabel="取消回复"
            dismissKeyboard={false}
            hitSlop={10}
            onPress={onCancelReply}
          >
            <Icon name="close" size={16} color={colors.textSecondary} />
          </PressableExt>
        </View>
      )}
      <View style={styles.capsule}>
        <TextInputExt.Native
          ref={input}
          multiline
          submitBehavior="newline"
          scrollEnabled
          maxLength={POST_CONFIG.COMMENT_MAX_LENGTH}
          value={value}
          onChangeText={onChangeText}
          placeholder={replyTarget || '输入你的评论...'}
          placeholderTextColor={colors.textFaint}
          style={[styles.input, GROWING]}
        />
        <PressableExt
          accessibilityRole="button"
          accessibilityLabel="发送"
          dismissKeyboard={false}
          disabled={!isSendable}
          loading={submitting}
          loadingColor={colors.textPrimary}
          hitSlop={6}
          style={styles.send}
          onPress={submit}
        >
          <Icon name="send" size={20} color={isSendable ? colors.textPrimary : colors.textFaint} />
        </PressableExt>
      </View>
    </View>
  );
}

/** Lets a browser's text area grow with its text, as a phone's field does by itself. */
const GROWING: object = { fieldSizing: 'content' };

const styles = StyleSheet.create({
  bar: {
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
    backgroundColor: colors.surfaceSolid,
  },
  target: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 4 },
  targetText: { flex: 1, fontSize: 12, lineHeight: 16, color: colors.textSecondary },
  capsule: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    minHeight: 40,
    maxHeight: 96,
    paddingLeft: 16,
    paddingRight: 4,
    paddingVertical: 4,
    borderRadius: 20,
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
  },
  input: {
    flex: 1,
    minHeight: 32,
    maxHeight: 80,
    paddingVertical: 6,
    fontSize: 15,
    lineHeight: 20,
    textAlignVertical: 'center',
    outlineStyle: 'solid',
    outlineWidth: 0,
    color: colors.textPrimary,
  },
  send: { alignItems: 'center', justifyContent: 'center', width: 36, height: 32 },
});
