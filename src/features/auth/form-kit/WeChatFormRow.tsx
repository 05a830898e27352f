import { type ComponentProps, memo, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { T } from '@/shared/i18n/translate';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { type FormRowVariant, formRowStyles as styles } from './formRowStyles';

export type WeChatFormRowProps = {
  variant?: FormRowVariant;
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  /** Keyboard, length and hints for the input; text and placeholder are not set here. */
  inputProps?: ComponentProps<typeof TextInputExt.Native>;
  /** Stays whole at the end of the row; the input makes room for it. */
  trailing?: ReactNode;
};

export const WeChatFormRow = memo(function WeChatFormRow({
  variant = 'auth',
  label,
  value,
  onChangeText,
  placeholder,
  inputProps,
  trailing,
}: WeChatFormRowProps) {
  return (
    <View style={[styles.row, styles[variant]]}>
      <Text style={styles.label}>{T(label)}</Text>
      <TextInputExt.Native
        accessibilityLabel={T(label)}
        placeholderTextColor={CURRENT_THEME.colors.textHintOnLight}
        {...inputProps}
        value={value}
        onChangeText={onChangeText}
        placeholder={T(placeholder)}
        style={styles.input}
      />
      {trailing}
    </View>
  );
});
