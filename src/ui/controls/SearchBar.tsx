import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { Icon } from './Icon';
import { PressableExt } from './PressableExt';
import { TextInputExt } from './TextInputExt';

type SearchBarProps = {
  placeholder: string;
  /** Gets the trimmed text, and an empty one as soon as the field is cleared. */
  onSubmit: (text: string) => void;
  iconColor?: string;
  placeholderTextColor?: string;
  style?: StyleProp<ViewStyle>;
};

/** For searches of the server's: typing alone asks for nothing. */
export function SearchBar({
  placeholder,
  onSubmit,
  iconColor,
  placeholderTextColor,
  style,
}: SearchBarProps) {
  const { colors } = useTheme();
  const [text, setText] = useState('');
  const submit = () => onSubmit(text.trim());
  const clear = () => {
    setText('');
    onSubmit('');
  };

  return (
    <View style={[styles.bar, { backgroundColor: colors.surfaceMuted }, style]}>
      <PressableExt
        accessibilityRole="button"
        accessibilityLabel="搜索"
        onPress={submit}
        style={styles.button}
      >
        <Icon name="magnify" size={20} color={iconColor ?? colors.textTertiaryOnLight} />
      </PressableExt>
      <TextInputExt.Native
        style={[styles.input, { color: colors.textPrimaryOnLight }]}
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        placeholderTextColor={placeholderTextColor ?? colors.textPlaceholder}
        value={text}
        onChangeText={setText}
        onSubmitEditing={submit}
        returnKeyType="search"
      />
      {text !== '' && (
        <PressableExt
          accessibilityRole="button"
          accessibilityLabel="清除搜索内容"
          dismissKeyboard={false}
          onPress={clear}
          style={styles.button}
        >
          <Icon name="close-circle" size={18} color={iconColor ?? colors.textPlaceholder} />
        </PressableExt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 44, borderRadius: 22 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  input: {
    flex: 1,
    height: 44,
    paddingVertical: 0,
    fontSize: 15,
  },
});
