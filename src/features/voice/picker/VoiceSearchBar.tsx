import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { useTheme } from '@/ui/theme/useTheme';

const TYPING_PAUSE_MS = 300;
const LABEL = '搜索音色名称或标签';

type VoiceSearchBarProps = { onKeywordChange: (keyword: string) => void };

/** The lists follow the typing by themselves. */
export function VoiceSearchBar({ onKeywordChange }: VoiceSearchBarProps) {
  const { colors } = useTheme();
  const [text, setText] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => onKeywordChange(text.trim()), TYPING_PAUSE_MS);
    return () => clearTimeout(timer);
  }, [text]);

  return (
    <View style={[styles.bar, { backgroundColor: colors.surfaceElevated }]}>
      <Icon name="magnify" size={20} color={colors.textTertiaryOnLight} style={styles.icon} />
      <TextInputExt.Native
        style={styles.input}
        accessibilityLabel={LABEL}
        placeholder={LABEL}
        value={text}
        onChangeText={setText}
        returnKeyType="search"
      />
      {text !== '' && (
        <PressableExt
          accessibilityRole="button"
          accessibilityLabel="清空搜索"
          dismissKeyboard={false}
          onPress={() => setText('')}
          style={styles.clear}
        >
          <Icon name="close-circle" size={18} color={colors.textTertiaryOnLight} />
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
    marginHorizontal: 16,
    borderRadius: 22,
  },
  icon: { marginLeft: 12 },
  input: {
    flex: 1,
    height: 44,
    paddingVertical: 0,
    paddingHorizontal: 8,
    fontSize: 15,
  },
  clear: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
