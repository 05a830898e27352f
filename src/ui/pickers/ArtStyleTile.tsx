import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ArtStyle } from '@/shared/generation/art-styles';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { ArtStyleThumb } from './ArtStyleThumb';

type ArtStyleTileProps = {
  artStyle: ArtStyle;
  width: number;
  thumbSize: number;
  isSelected: boolean;
  disabled?: boolean;
  onSelect: (styleId: string) => void;
};

/** An art style to choose, with its sample image above its name. */
export const ArtStyleTile = memo(function ArtStyleTile({
  artStyle: { id, label },
  width,
  thumbSize,
  isSelected,
  disabled = false,
  onSelect,
}: ArtStyleTileProps) {
  const { colors } = useTheme();
  const color = isSelected ? colors.primary : colors.textSecondaryOnLight;
  return (
    <PressableExt
      accessibilityLabel={label}
      accessibilityState={{ selected: isSelected }}
      disabled={disabled}
      onPress={() => onSelect(id)}
      style={[styles.tile, { width }]}
    >
      <View
        style={[
          styles.frame,
          { width: thumbSize, height: thumbSize },
          isSelected && { borderColor: colors.primary },
        ]}
      >
        <ArtStyleThumb styleId={id} imageStyle={styles.thumb} placeholderStyle={styles.thumb} />
        {isSelected && (
          <View style={[styles.badge, { backgroundColor: colors.primary }]}>
            <Icon name="check" size={12} color={colors.onPrimary} />
          </View>
        )}
      </View>
      <Text numberOfLines={1} style={[styles.label, { color }, isSelected && styles.chosenLabel]}>
        {label}
      </Text>
    </PressableExt>
  );
});

const styles = StyleSheet.create({
  tile: { alignItems: 'center', gap: 4 },
  frame: { borderRadius: 12, borderWidth: 2, borderColor: 'transparent', overflow: 'hidden' },
  thumb: { width: '100%', height: '100%' },
  badge: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 18,
    height: 18,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { fontSize: 12, lineHeight: 18 },
  chosenLabel: { fontWeight: '600' },
});
