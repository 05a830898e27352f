import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import { BackgroundImage } from '@/ui/media/BackgroundImage';

const SCRIM_COLORS = [
  'rgba(0, 0, 0, 0.16)',
  'rgba(0, 0, 0, 0.24)',
  'rgba(0, 0, 0, 0.42)',
  'rgba(0, 0, 0, 0.74)',
] as const;
const SCRIM_LOCATIONS = [0, 0.32, 0.7, 1] as const;

/** The story's background image, darker towards the bottom, where the player reads and writes. */
export function SkitBackground({ background_url }: { background_url: string }) {
  return (
    <View style={styles.layer}>
      <View style={styles.picture}>
        <BackgroundImage uri={background_url} />
      </View>
      <LinearGradient
        colors={SCRIM_COLORS}
        locations={SCRIM_LOCATIONS}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    backgroundColor: SKIT_COLORS.pageFallback,
    pointerEvents: 'none',
  },
  // Dims the image, because the gradient alone is too light for the white text at the top.
  picture: { ...StyleSheet.absoluteFill, opacity: 0.6 },
});
