import { StyleSheet, Text, View } from 'react-native';
import { Icon, type IoniconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

type ShotChipProps = {
  label: string;
  accessibilityLabel: string;
  icon?: IoniconName;
  /** The speaker's colour. Other chips use the default colour. */
  backgroundColor?: string;
  disabled: boolean;
  onPress: () => void;
};

/** A button that shows a property of a shot, such as its speaker. */
export function ShotChip({
  label,
  accessibilityLabel,
  icon,
  backgroundColor,
  disabled,
  onPress,
}: ShotChipProps) {
  const { colors } = useTheme();
  return (
    <PressableExt
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={onPress}
      style={[styles.box, !icon && styles.shrinking]}
    >
      <View style={[styles.chip, { backgroundColor: backgroundColor ?? colors.surfaceElevated }]}>
        {icon && <Icon family="ionicons" name={icon} size={16} color={colors.onSurface} />}
        <Text numberOfLines={1} style={[styles.label, { color: colors.onSurface }]}>
          {label}
        </Text>
        <Icon name="chevron-down" size={16} color={colors.onSurface} />
      </View>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  box: { minWidth: 44, height: 44, justifyContent: 'center' },
  // Only the speaker's name can be long. The other labels stay readable beside it.
  shrinking: { flexShrink: 1 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
  },
  label: { flexShrink: 1, fontSize: 13, lineHeight: 18 },
});
