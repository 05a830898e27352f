import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { Icon } from './Icon';
import { PressableExt } from './PressableExt';

type TextInputClearableWrapProps = {
  clearable?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  displayValue: string;
  editable?: boolean;
  multiline?: boolean;
  /** The space above the frame of a single-line field. */
  topInset?: number;
  onClear: () => void;
  children: ReactNode;
};

export function TextInputClearableWrap({
  clearable,
  containerStyle,
  displayValue,
  editable,
  multiline,
  topInset = 0,
  onClear,
  children,
}: TextInputClearableWrapProps) {
  const { colors, dark } = useTheme();
  if (!clearable) return children;
  return (
    <View style={[styles.wrap, containerStyle]}>
      {children}
      {displayValue !== '' && editable !== false && (
        <View style={multiline ? styles.corner : [styles.end, { top: topInset }]}>
          <PressableExt
            accessibilityLabel="清空"
            hitSlop={8}
            onPress={onClear}
            style={[styles.button, dark && { backgroundColor: colors.chipIdleBorder }]}
          >
            <Icon name="close" size={16} color="#FFFFFF" />
          </PressableExt>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  wrap: { position: 'relative' },
  corner: { position: 'absolute', top: -12, right: -12, zIndex: 1 },
  end: {
    position: 'absolute',
    bottom: 0,
    right: 4,
    zIndex: 1,
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  button: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.62)',
  },
});
