import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Text } from 'react-native-paper';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { useTheme } from '@/ui/theme/useTheme';
import { vs } from '@/ui/theme/visualScale';
import { getPickerCardTone, type PickerOption } from './pickerCards';

type PickerCardProps = {
  option: PickerOption;
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
  size: 'large' | 'small';
  role: 'radio' | 'checkbox';
  style?: StyleProp<ViewStyle>;
};

export function PickerCard({
  option,
  selected,
  disabled,
  onPress,
  size,
  role,
  style,
}: PickerCardProps) {
  const { backgroundColor, borderColor, contentColor } = getPickerCardTone(selected, useTheme());
  const isLarge = size === 'large';
  return (
    <TouchableOpacityExt
      activeOpacity={0.7}
      disabled={disabled}
      onPress={onPress}
      accessibilityRole={role}
      accessibilityLabel={option.label}
      accessibilityState={{ checked: selected, disabled }}
      style={[
        styles.card,
        isLarge ? styles.largeCard : styles.smallCard,
        { backgroundColor, borderColor },
        style,
      ]}
    >
      {option.icon && <Icon name={option.icon} size={vs(isLarge ? 64 : 40)} color={contentColor} />}
      <Text
        variant={isLarge ? 'titleMedium' : 'bodyMedium'}
        numberOfLines={isLarge ? 1 : 2}
        maxFontSizeMultiplier={1.3} // the card doesn't grow with its label
        style={[isLarge ? styles.largeLabel : styles.smallLabel, { color: contentColor }]}
      >
        {option.label}
      </Text>
    </TouchableOpacityExt>
  );
}

const styles = StyleSheet.create({
  card: { aspectRatio: 1, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  largeCard: { borderRadius: 20, gap: 8 },
  smallCard: { borderRadius: 16, gap: 6, padding: 6 },
  largeLabel: { fontWeight: '600' },
  smallLabel: { fontWeight: '500', textAlign: 'center' },
});
