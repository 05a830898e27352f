import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

type DiscoverySearchBarProps = { placeholder: string; onSubmit: (text: string) => void };

export function DiscoverySearchBar({ placeholder, onSubmit }: DiscoverySearchBarProps) {
  const [text, setText] = useState('');
  const submit = () => onSubmit(text.trim());
  const clear = () => {
    setText('');
    onSubmit('');
  };

  return (
    <View style={styles.bar}>
      <PressableExt
        accessibilityRole="button"
        accessibilityLabel="搜索"
        onPress={submit}
        style={styles.button}
      >
        <Icon name="magnify" size={20} color={CURRENT_THEME.colors.textTertiaryOnLight} />
      </PressableExt>
      <TextInputExt.Native
        style={styles.input}
        accessibilityLabel={placeholder}
        placeholder={placeholder}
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
          <Icon name="close-circle" size={18} color={CURRENT_THEME.colors.textPlaceholder} />
        </PressableExt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    borderRadius: 22,
    backgroundColor: CURRENT_THEME.colors.surfaceMuted,
  },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  input: {
    flex: 1,
    height: 44,
    paddingVertical: 0,
    fontSize: 15,
    color: CURRENT_THEME.colors.textPrimaryOnLight,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
