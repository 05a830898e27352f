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
  /** Other props of the input, such as its keyboard and maximum length. */
  inputProps?: ComponentProps<typeof TextInputExt.Native>;
  /** Shown in full at the end of the row. The input gets the remaining width. */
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
