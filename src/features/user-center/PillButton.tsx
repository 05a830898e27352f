import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { USER_CENTER_COLORS } from './userCenterColors';

type PillButtonProps = {
  label: string;
  accessibilityLabel?: string;
  onPress?: () => void;
  outlined?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A small button for a `UserCenterCard`. */
export function PillButton({
  label,
  accessibilityLabel = label,
  onPress,
  outlined,
  disabled,
  style,
}: PillButtonProps) {
  return (
    <PressableExt
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      hitSlop={{ top: 6, bottom: 6 }}
      onPress={onPress}
      style={[styles.pill, outlined ? styles.outlined : styles.filled, style]}
    >
      <Text numberOfLines={1} style={[styles.label, outlined && styles.outlinedLabel]}>
        {label}
      </Text>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexShrink: 0,
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 64,
    height: 32,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 999,
    borderColor: USER_CENTER_COLORS.primary,
  },
  filled: { backgroundColor: USER_CENTER_COLORS.primary },
  outlined: { backgroundColor: USER_CENTER_COLORS.surface },
  label: {
    fontSize: 13,
    lineHeight: 18,
    fontWeight: '600',
    color: USER_CENTER_COLORS.onPrimary,
  },
  outlinedLabel: { color: USER_CENTER_COLORS.primary },
});
