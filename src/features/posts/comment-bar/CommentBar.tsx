import { type Ref, useImperativeHandle, useRef } from 'react';
import {
  Keyboard,
  StyleSheet,
  Text,
  type TextInputInstance,
  useWindowDimensions,
  View,
} from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { POST_CONFIG } from '@/shared/social/post';
import { isTrimmedEmpty } from '@/shared/util/text';
import { focusField } from '@/ui/controls/focusField';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

export type CommentBarHandle = { focus: () => void };

export type CommentBarLook = {
  background: string;
  border: string;
  field: string;
  text: string;
  secondaryText: string;
  faintText: string;
  maxFieldHeight: number;
};

type CommentBarProps = {
  look: CommentBarLook;
  placeholder: string;
  value: string;
  onChangeText: (text: string) => void;
  replyToNickname?: string;
  onCancelReply: () => void;
  onSubmit: () => unknown;
  submitting?: boolean;
  /** The names used in click analytics. */
  trackNames?: { submit: string; cancelReply: string };
  ref?: Ref<CommentBarHandle>;
};

/** The input bar for comments on works and posts. */
export function CommentBar({
  look,
  placeholder,
  value,
  onChangeText,
  replyToNickname,
  onCancelReply,
  onSubmit,
  submitting = false,
  trackNames,
  ref,
}: CommentBarProps) {
  const maxFieldHeight = look.maxFieldHeight * Math.max(1, useWindowDimensions().fontScale);
  const input = useRef<TextInputInstance>(null);
  useImperativeHandle(ref, () => ({ focus: () => focusField(input.current) }), []);
  const isSendable = !submitting && !isTrimmedEmpty(value);
  const track = { enabled: trackNames !== undefined, event: TrackEventType.Click } as const;

  const submit = () => {
    Keyboard.dismiss();
    onSubmit();
  };

  return (
    <View style={[styles.bar, { backgroundColor: look.background, borderTopColor: look.border }]}>
      {replyToNickname && (
        <View style={styles.target}>
          <Text numberOfLines={1} style={[styles.targetText, { color: look.secondaryText }]}>
            {`回复 @${replyToNickname}`}
          </Text>
          <TrackReport {...track} name={trackNames?.cancelReply ?? ''}>
            <PressableExt
              accessibilityLabel="取消回复"
              dismissKeyboard={false}
              disabled={submitting}
              onPress={onCancelReply}
              style={styles.cancelReply}
            >
              <Icon name="close" size={18} color={look.secondaryText} />
            </PressableExt>
          </TrackReport>
        </View>
      )}
      <View style={[styles.capsule, { backgroundColor: look.field }]}>
        <TextInputExt.Native
          ref={input}
          multiline
          submitBehavior="newline"
          scrollEnabled
          editable={!submitting}
          maxLength={POST_CONFIG.COMMENT_MAX_LENGTH}
          value={value}
          onChangeText={onChangeText}
          placeholder={placeholder}
          placeholderTextColor={look.faintText}
          style={[styles.input, { maxHeight: maxFieldHeight, color: look.text }, GROWING]}
        />
        <TrackReport {...track} name={trackNames?.submit ?? ''}>
          <PressableExt
            accessibilityLabel="发送"
            dismissKeyboard={false}
            disabled={!isSendable}
            loading={submitting}
            loadingColor={look.text}
            style={styles.send}
            onPress={submit}
          >
            <Icon
              name="send"
              size={20}
              color={isSendable ? CURRENT_THEME.colors.primary : look.faintText}
            />
          </PressableExt>
        </TrackReport>
      </View>
    </View>
  );
}

/** Makes a browser's text area grow with its text. Native fields do so automatically. */
const GROWING: object = { fieldSizing: 'content' };

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 16, paddingVertical: 8, borderTopWidth: StyleSheet.hairlineWidth },
  target: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 16 },
  cancelReply: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  targetText: { flex: 1, fontSize: 12, lineHeight: 16 },
  capsule: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    minHeight: 44,
    paddingLeft: 16,
    borderRadius: 22,
  },
  input: {
    flex: 1,
    minHeight: 32,
    marginVertical: 6,
    paddingVertical: 6,
    fontSize: 15,
    lineHeight: 20,
    textAlignVertical: 'center',
  },
  send: { alignItems: 'center', justifyContent: 'center', width: 44, height: 44 },
});
