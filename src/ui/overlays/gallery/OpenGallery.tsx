import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ColorTone } from '@/shared/color-tone';
import { SystemBars } from '@/ui/chrome/SystemBars';
import { getSystemButtonsHeight } from '@/ui/navigation/systemButtons';
import { OverlayCoveringId } from '../covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '../covering/useRegisterOverlayCovering';
import { OverlayLayer } from '../OverlayLayer';
import { useBackKey } from '../useBackKey';
import { OVERLAY_CLOSE_MS, useOpenProgress } from '../useOpenProgress';
import { ImagePager } from './ImagePager';

type OpenGalleryProps = {
  imageUrls: string[];
  startIndex: number;
  isOpen: boolean;
  onClose: () => void;
};

export function OpenGallery({ imageUrls, startIndex, isOpen, onClose }: OpenGalleryProps) {
  const [shownIndex, setShownIndex] = useState(startIndex);
  const progress = useOpenProgress(isOpen, OVERLAY_CLOSE_MS);
  const { bottom } = useSafeAreaInsets();
  useBackKey(isOpen, onClose);
  useRegisterOverlayCovering(OverlayCoveringId.ImageGallery, isOpen, { onLeaveForRoute: onClose });
  const fadeStyle = useAnimatedStyle(() => ({ opacity: progress.value }));
  // The same URL may appear twice.
  const pages = imageUrls.map((url, index) => ({ url, key: `${url}-${index}` }));
  return (
    <OverlayLayer isOpen={isOpen}>
      {isOpen && <SystemBars tone={ColorTone.Light} />}
      <Animated.View style={[styles.screen, fadeStyle]}>
        <ImagePager
          pages={pages}
          shownIndex={shownIndex}
          onPageChange={setShownIndex}
          onClose={onClose}
        />
        <View style={[styles.dots, { bottom: getSystemButtonsHeight(bottom) }]}>
          {pages.map(({ key }, index) => (
            <View key={key} style={[styles.dot, index === shownIndex && styles.shownDot]} />
          ))}
        </View>
      </Animated.View>
    </OverlayLayer>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  dots: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    paddingTop: 24,
    paddingBottom: 34,
    pointerEvents: 'none',
  },
  dot: {
    width: 6,
    height: 6,
    marginHorizontal: 4,
    borderRadius: 3,
    backgroundColor: 'rgba(255, 255, 255, 0.4)',
  },
  shownDot: { backgroundColor: '#FFFFFF' },
});
