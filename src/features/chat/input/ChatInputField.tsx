import { View } from 'react-native';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { Icon } from '@/ui/controls/Icon';
import { PlaceholderButton } from '@/ui/controls/PlaceholderButton';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { hasExplicitLineBreak } from '@/ui/controls/textInputHeight';
import type { useCodeParenthesesInput } from '@/ui/controls/useCodeParenthesesInput';
import { CURRENT_THEME } from '@/ui/theme/theme';
import {
  CHAT_INPUT_LINE_HEIGHT,
  CHAT_INPUT_MAX_HEIGHT,
  CHAT_INPUT_MIN_HEIGHT,
  styles,
} from './chatInputStyles';

export const CHAT_INPUT_MAX_LENGTH = 5000;

export const CHAT_FIELD_GROWTH = {
  minHeight: CHAT_INPUT_MIN_HEIGHT,
  maxHeight: CHAT_INPUT_MAX_HEIGHT,
  lineHeight: CHAT_INPUT_LINE_HEIGHT,
  singleLineUntilNewline: true,
};

type ChatInputFieldProps = {
  text: string;
  placeholder: string;
  /** Height of the field while it has one line. */
  height: number;
  fieldEditor: ReturnType<typeof useCodeParenthesesInput>;
};

export function ChatInputField({ text, placeholder, height, fieldEditor }: ChatInputFieldProps) {
  return (
    <View style={styles.field}>
      <TextInputExt.Native
        ref={fieldEditor.inputRef}
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        maxLength={CHAT_INPUT_MAX_LENGTH}
        autoGrow={CHAT_FIELD_GROWTH}
        blurOnSubmit={false}
        value={text}
        selection={fieldEditor.pendingSelection}
        onChangeText={fieldEditor.handleChangeText}
        onSelectionChange={fieldEditor.handleSelectionChange}
        onSubmitEditing={fieldEditor.insertNewline}
        style={[styles.input, hasExplicitLineBreak(text) ? styles.manyLines : styles.singleLine]}
      />
      <View style={[styles.inField, { height }]}>
        <PressableExt
          accessibilityLabel="代码输入"
          dismissKeyboard={false}
          onPressIn={fieldEditor.handleParenthesesPressIn}
          onPress={fieldEditor.insertParentheses}
          style={styles.inFieldButton}
        >
          <Icon name="code-parentheses" size={20} color={CURRENT_THEME.colors.textMuted} />
        </PressableExt>
        {!UNSUPPORT_FEATURES.CHAT_INPUT_PLACEHOLDER_BUTTONS && (
          <PlaceholderButton
            label="语音输入"
            icon="microphone-outline"
            notice="语音输入暂未支持。"
            height={height}
          />
        )}
      </View>
    </View>
  );
}
