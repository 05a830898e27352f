import { type ComponentProps, useEffect } from 'react';
import {
  Platform,
  StyleSheet,
  Text,
  type TextStyle,
  useWindowDimensions,
  View,
} from 'react-native';
import { messageDrafts } from '@/features/conversation/messageDrafts';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import { SKIT_INPUT_RADIUS } from '@/features/conversation/story-skin/layout';
import type { RecallReeditPayload } from '@/features/conversation/types';
import { SkitInputType } from '@/shared/chat/message-content';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { isTrimmedEmpty } from '@/shared/util/text';
import { PlaceholderButton } from '@/ui/controls/PlaceholderButton';
import { PressableExt } from '@/ui/controls/PressableExt';
import { SendButton } from '@/ui/controls/SendButton';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { hasExplicitLineBreak, scaleWithFontSize } from '@/ui/controls/textInputHeight';
import { useCodeParenthesesInput } from '@/ui/controls/useCodeParenthesesInput';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { message } from '@/ui/overlays/toast/message';
import { ComposerModeSwitch } from './ComposerModeSwitch';
import { getSkitComposerModeConfig, isSkitComposerMode } from './composerModes';
import { dropSentTurn } from './dropSentTurn';

type SkitInputBarProps = {
  /** Unsent text is kept under this id when the player leaves the story. */
  sessionId: string;
  paddingBottom: number;
  composerMode: SkitInputType;
  onComposerModeChange: (mode: SkitInputType) => void;
  /** Resolves to true once the turn has been sent. Until then the text stays. */
  onSend: (text: string) => Promise<boolean>;
  /** Whether a reply of the story is pending. */
  sending?: boolean;
  composerModeTourRef?: ComponentProps<typeof ComposerModeSwitch>['tourRef'];
  /**
   * A text that replaces the typed one, such as a recalled message. It is applied again only when
   * `token` changes.
   */
  draftFill?: (RecallReeditPayload & { token: number }) | null;
};

const INPUT_MIN_HEIGHT = 36;
const INPUT_MAX_HEIGHT = 96;
const INPUT_LINE_HEIGHT = 20;
const FIELD_PADDING = 4;
const MAX_LENGTH = 5000;

const FIELD_GROWTH = {
  minHeight: INPUT_MIN_HEIGHT,
  maxHeight: INPUT_MAX_HEIGHT,
  lineHeight: INPUT_LINE_HEIGHT,
  singleLineUntilNewline: true,
};

/** The input for the player's dialogue and for directions to the story. */
export function SkitInputBar({
  sessionId,
  paddingBottom,
  composerMode,
  onComposerModeChange,
  onSend,
  sending = false,
  composerModeTourRef,
  draftFill,
}: SkitInputBarProps) {
  const { placeholder, accentBorder } = getSkitComposerModeConfig(composerMode);
  const { fontScale } = useWindowDimensions();
  /** The buttons are as high as a field with one line. */
  const barHeight = scaleWithFontSize(FIELD_GROWTH, fontScale).minHeight + 2 * FIELD_PADDING;
  const { text } = messageDrafts.useDraft(sessionId);
  const setText = (next: string) => messageDrafts.write(sessionId, { text: next });
  const fieldEditor = useCodeParenthesesInput({
    value: text,
    onChangeText: setText,
    maxLength: MAX_LENGTH,
  });

  const send = async () => {
    if (isTrimmedEmpty(text)) return message.info('请输入内容');
    if (sending || !(await onSend(text.trim()))) return;
    if (dropSentTurn(sessionId, text)) fieldEditor.resetSelection();
  };

  useEffect(() => {
    if (!draftFill) return;
    const { text: recalled, skit_input_type } = draftFill;
    if (isSkitComposerMode(skit_input_type)) onComposerModeChange(skit_input_type);
    setText(recalled);
    fieldEditor.resetSelection();
    requestAnimationFrame(() => fieldEditor.inputRef.current?.focus());
  }, [draftFill?.token]);

  return (
    <View style={{ paddingBottom: Math.max(paddingBottom, 4) }}>
      <View
        style={[
          styles.bar,
          { borderColor: accentBorder },
          composerMode === SkitInputType.Direction && styles.directionBar,
        ]}
      >
        <ComposerModeSwitch
          mode={composerMode}
          disabled={sending}
          height={barHeight}
          onChange={onComposerModeChange}
          tourRef={composerModeTourRef}
        />
        <View style={styles.field}>
          {/* Always editable, because the keyboard closes if a field becomes read-only. */}
          <TextInputExt.Native
            ref={fieldEditor.inputRef}
            accessibilityLabel={placeholder}
            placeholder={placeholder}
            placeholderTextColor={SKIT_COLORS.textFaint}
            maxLength={MAX_LENGTH}
            autoGrow={FIELD_GROWTH}
            blurOnSubmit={false}
            returnKeyType="send"
            value={text}
            selection={fieldEditor.pendingSelection}
            onChangeText={fieldEditor.handleChangeText}
            onSelectionChange={fieldEditor.handleSelectionChange}
            onSubmitEditing={send}
            style={[
              styles.input,
              sending && styles.disabledText,
              hasExplicitLineBreak(text) ? styles.manyLines : styles.singleLine,
            ]}
          />
        </View>
        <PressableExt
          accessibilityLabel="插入括号"
          dismissKeyboard={false}
          disabled={sending}
          onPressIn={fieldEditor.handleParenthesesPressIn}
          onPress={fieldEditor.insertParentheses}
          style={[styles.brackets, { height: barHeight }, sending && styles.disabled]}
        >
          <Text style={styles.bracketsText}>( )</Text>
        </PressableExt>
        <SendButton
          isShown={!sending && !isTrimmedEmpty(text)}
          field={fieldEditor.inputRef}
          onPress={send}
          trackName="剧本发送消息"
          height={barHeight}
        />
        {/* The "send" button appears where the brackets button was. */}
        {text === '（）' && <DoubleTapShield />}
        {!UNSUPPORT_FEATURES.SKIT_PLAY_PLACEHOLDER_BUTTONS && (
          <>
            <PlaceholderButton
              label="语音"
              icon="microphone-outline"
              notice="语音输入稍后接入"
              height={barHeight}
            />
            <PlaceholderButton
              label="手机"
              icon="cellphone"
              notice="手机入口稍后接入"
              height={barHeight}
            />
          </>
        )}
      </View>
    </View>
  );
}

const TEXT_PADDING = (INPUT_MIN_HEIGHT - INPUT_LINE_HEIGHT) / 2;

/** A border instead of padding, because a browser scrolls the padding away with the text. */
const webTextStyle = Platform.select<TextStyle>({
  web: {
    lineHeight: INPUT_LINE_HEIGHT,
    borderColor: 'transparent',
    borderTopWidth: TEXT_PADDING,
    borderBottomWidth: TEXT_PADDING,
  },
  default: {},
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    borderWidth: 1,
    borderRadius: SKIT_INPUT_RADIUS,
    backgroundColor: SKIT_COLORS.inputBarBg,
  },
  directionBar: { backgroundColor: SKIT_COLORS.directionModeBg },
  field: { flex: 1, paddingVertical: FIELD_PADDING },
  input: {
    padding: 0,
    fontSize: 14,
    color: SKIT_COLORS.textPrimary,
    backgroundColor: 'transparent',
  },
  disabledText: { color: SKIT_COLORS.textMuted },
  singleLine: Platform.select<TextStyle>({
    web: { ...webTextStyle, ...{ whiteSpace: 'pre', overflow: 'hidden' } },
    default: { textAlignVertical: 'center' },
  }),
  manyLines: Platform.select<TextStyle>({
    web: webTextStyle,
    default: {
      lineHeight: INPUT_LINE_HEIGHT,
      paddingVertical: TEXT_PADDING,
      textAlignVertical: 'top',
    },
  }),
  brackets: { alignItems: 'center', justifyContent: 'center', width: 44 },
  bracketsText: { fontSize: 15, lineHeight: 20, fontWeight: '600', color: SKIT_COLORS.textMuted },
  disabled: { opacity: 0.5 },
});
