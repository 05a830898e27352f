import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { resolveImageAddress } from '@/ui/media/resolveImageAddress';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { DARK_THEME } from '@/ui/theme/theme';
import { STANDING_PORTRAIT_ASPECT_RATIO } from './standingPortrait';

export function CastPortrait({ name, portraitUrl }: { name: string; portraitUrl: string }) {
  if (!resolveImageAddress(portraitUrl)) {
    return (
      <View style={[styles.frame, styles.empty]}>
        <Icon name="account" size={64} color={DARK_THEME.colors.textMuted} />
      </View>
    );
  }
  return (
    <PressableExt
      accessibilityLabel={`全屏查看${name}肖像`}
      style={styles.frame}
      onPress={() => openImageGallery({ imageUrls: [portraitUrl] })}
    >
      <ImageExt
        uri={portraitUrl}
        contentFit="cover"
        accessibilityLabel={`${name}肖像`}
        style={styles.picture}
      />
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  frame: {
    alignSelf: 'center',
    width: '52%',
    aspectRatio: STANDING_PORTRAIT_ASPECT_RATIO,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: DARK_THEME.colors.surface,
  },
  empty: { alignItems: 'center', justifyContent: 'center' },
  picture: { width: '100%', height: '100%' },
});
