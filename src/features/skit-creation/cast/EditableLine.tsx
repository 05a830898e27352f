import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { DARK_THEME } from '@/ui/theme/theme';

type EditableLineProps = {
  accessibilityLabel: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** An editable text on a cast card. A tap starts editing. */
export function EditableLine({ accessibilityLabel, onPress, style, children }: EditableLineProps) {
  return (
    <PressableExt
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={({ pressed }) => [styles.line, style, pressed && styles.pressed]}
    >
      <View style={styles.text}>{children}</View>
      <Icon name="pencil" size={12} color={DARK_THEME.colors.textSecondaryOnLight} />
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44, paddingHorizontal: 8 },
  text: { flexShrink: 1 },
  pressed: { opacity: 0.6 },
});
