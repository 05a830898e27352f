import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { Icon } from './Icon';
import { PressableExt } from './PressableExt';
import { TextInputExt } from './TextInputExt';

type SearchBarProps = {
  placeholder: string;
  /** Set if the parent component controls the text. Otherwise, the search bar stores it. */
  value?: string;
  /** Called on each change, for lists that filter while the user types. */
  onChangeText?: (text: string) => void;
  /**
   * Called with the trimmed text when the user submits it, for searches on the server. Also called
   * with an empty text when the user taps the clear button.
   */
  onSubmit?: (text: string) => void;
  clearLabel?: string;
  editable?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function SearchBar({
  placeholder,
  value,
  onChangeText,
  onSubmit,
  clearLabel = '清除搜索内容',
  editable = true,
  style,
}: SearchBarProps) {
  const { colors } = useTheme();
  const [ownText, setOwnText] = useState('');
  const text = value ?? ownText;
  const change = (typed: string) => {
    setOwnText(typed);
    onChangeText?.(typed);
  };
  const submit = () => onSubmit?.(text.trim());
  const clear = () => {
    change('');
    onSubmit?.('');
  };

  const magnifier = <Icon name="magnify" size={20} color={colors.textTertiaryOnLight} />;
  return (
    <View style={[styles.bar, { backgroundColor: colors.surfaceMuted }, style]}>
      {onSubmit ? (
        <PressableExt accessibilityLabel="搜索" onPress={submit} style={styles.button}>
          {magnifier}
        </PressableExt>
      ) : (
        <View style={styles.button}>{magnifier}</View>
      )}
      <TextInputExt.Native
        style={[styles.input, { color: colors.textPrimaryOnLight }]}
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        value={text}
        onChangeText={change}
        onSubmitEditing={submit}
        editable={editable}
        returnKeyType="search"
      />
      {text !== '' && editable && (
        <PressableExt
          accessibilityLabel={clearLabel}
          dismissKeyboard={false}
          onPress={clear}
          style={styles.button}
        >
          <Icon name="close-circle" size={18} color={colors.textTertiaryOnLight} />
        </PressableExt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 44, borderRadius: 22 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  input: { flex: 1, minHeight: 44, paddingVertical: 0, fontSize: 15 },
});
