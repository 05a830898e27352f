import type { ImageStyle, StyleProp } from 'react-native';
import { ImageExt } from '@/ui/media/ImageExt';
import { vs } from '@/ui/theme/visualScale';

const VARIANTS = {
  default: { picture: require('@assets/images/energy-bolt-128x128.png'), label: '能量' },
  boost: { picture: require('@assets/images/energy-boost-128x128.png'), label: '更多能量' },
};

/** The size of the large icon at which energy animations start or end. */
export const ENERGY_STONE_SIZE = 100;

export type EnergyIconProps = {
  size?: number;
  variant?: keyof typeof VARIANTS;
  style?: StyleProp<ImageStyle>;
};

export function EnergyIcon({ size = 24, variant = 'default', style }: EnergyIconProps) {
  const { picture, label } = VARIANTS[variant];
  return (
    <ImageExt
      source={picture}
      contentFit="contain"
      accessible
      accessibilityLabel={label}
      style={[{ width: vs(size), height: vs(size) }, style]}
    />
  );
}
