import { type Ref, useImperativeHandle, useRef } from 'react';
import { Keyboard, StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { isTrimmedEmpty } from '@/shared/util/text';
import { POST_CONFIG } from '@/shared/works/limits';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { CURRENT_THEME } from '@/ui/theme/theme';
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
            onPress={onCancelReply}
            style={styles.cancelReply}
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
          style={styles.send}
          onPress={submit}
        >
          <Icon
            name="send"
            size={20}
            color={isSendable ? CURRENT_THEME.colors.primary : colors.textFaint}
          />
        </PressableExt>
      </View>
    </View>
  );
}

/** Lets a browser's text area grow with its text, as a phone's field does by itself. */
const GROWING: object = { fieldSizing: 'content' };

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
    backgroundColor: colors.surfaceSolid,
  },
  target: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 16 },
  cancelReply: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  targetText: { flex: 1, fontSize: 12, lineHeight: 16, color: colors.textSecondary },
  capsule: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    minHeight: 44,
    maxHeight: 96,
    paddingLeft: 16,
    borderRadius: 22,
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
  },
  input: {
    flex: 1,
    minHeight: 32,
    maxHeight: 80,
    marginVertical: 6,
    paddingVertical: 6,
    fontSize: 15,
    lineHeight: 20,
    textAlignVertical: 'center',
    outlineStyle: 'solid',
    outlineWidth: 0,
    color: colors.textPrimary,
  },
  send: { alignItems: 'center', justifyContent: 'center', width: 44, height: 44 },
});
