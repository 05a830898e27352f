import type { ImageStyle } from 'expo-image';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { ImageExt } from '@/ui/media/ImageExt';
import { useTheme } from '@/ui/theme/useTheme';
import { getArtStyleThumbSource } from './artStyleThumbs';

type ArtStyleThumbProps = {
  styleId: string;
  imageStyle?: StyleProp<ImageStyle>;
  placeholderStyle?: StyleProp<ViewStyle>;
  iconSize?: number;
};

/** The sample image of an art style, or an icon if there is none. */
export function ArtStyleThumb({
  styleId,
  imageStyle,
  placeholderStyle,
  iconSize = 28,
}: ArtStyleThumbProps) {
  const { colors } = useTheme();
  const source = getArtStyleThumbSource(styleId);
  if (source) return <ImageExt source={source} contentFit="cover" style={imageStyle} />;
  return (
    <View
      style={[styles.placeholder, { backgroundColor: colors.surfaceElevated }, placeholderStyle]}
    >
      <Icon name="file-document-outline" size={iconSize} color={colors.textMuted} />
    </View>
  );
}

const styles = StyleSheet.create({
  placeholder: { alignItems: 'center', justifyContent: 'center' },
});
