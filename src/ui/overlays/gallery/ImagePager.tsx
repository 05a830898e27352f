import { useState } from 'react';
import { Platform, StyleSheet, Text, useWindowDimensions } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { LOCAL_ASSET_URI_PATTERN } from '@/shared/media/url-maker';
import { ImageExt } from '@/ui/media/ImageExt';
import { DARK_THEME } from '@/ui/theme/theme';
import { type Size, useImagePager } from './useImagePager';

type ImagePagerProps = {
  pages: { key: string; url: string }[];
  shownIndex: number;
  onPageChange: (index: number) => void;
  onClose: () => void;
};

/**
 * A phone decodes an image at the size of its view, so it would be blurred when zoomed. The view of
 * the shown image is therefore enlarged by this factor and scaled down again.
 */
const RENDER_SCALE = 3;

export function ImagePager({ pages, shownIndex, onPageChange, onClose }: ImagePagerProps) {
  const window = useWindowDimensions();
  // The pager may be smaller than the window, so its size is measured.
  const [pageSize, setPageSize] = useState<Size>(window);
  const [naturalSizes, setNaturalSizes] = useState<Record<number, Size>>({});
  const [failedIndexes, setFailedIndexes] = useState<readonly number[]>([]);
  const { gesture, backdropStyle, rowStyle, shownPageStyle } = useImagePager({
    pageSize,
    pageCount: pages.length,
    shownIndex,
    naturalSize: naturalSizes[shownIndex],
    onPageChange,
    onClose,
  });

  return (
    <GestureDetector gesture={gesture}>
      <Animated.View
        style={styles.pager}
        onLayout={({ nativeEvent }) => setPageSize(nativeEvent.layout)}
        // Prevents the click that a browser sends after a tap. The click would hit the content
        // below the closing pager.
        onTouchEnd={(event) => event.cancelable && event.preventDefault()}
      >
        <Animated.View style={[styles.backdrop, backdropStyle]} />
        <Animated.View style={[styles.row, rowStyle]}>
          {pages.map(({ key, url }, index) => {
            if (Math.abs(index - shownIndex) > 1) return null;
            const isDetailed = index === shownIndex && Platform.OS !== 'web';
            // An image that the user has just selected is on the device and has no stored path yet.
            const isLocal = LOCAL_ASSET_URI_PATTERN.test(url);
            return (
              <Animated.View
                key={key}
                aria-hidden={index !== shownIndex}
                style={[
                  styles.page,
                  { left: `${index * 100}%` },
                  index === shownIndex && shownPageStyle,
                ]}
              >
                <ImageExt
                  uri={url}
                  source={isLocal ? { uri: url } : undefined}
                  // Large copies of local images would displace all others from the disk cache.
                  cachePolicy={isLocal ? 'memory' : undefined}
                  preset="gallery"
                  contentFit="contain"
                  accessible
                  accessibilityLabel={
                    pages.length > 1 ? `图片 ${index + 1}/${pages.length}` : '图片'
                  }
                  style={isDetailed ? styles.detailedImage : styles.image}
                  // No fade, because the sharper version replaces the same image and a fade would
                  // flicker.
                  transition={isDetailed ? 0 : undefined}
                  onLoad={({ source: { width, height } }) => {
                    setNaturalSizes((known) => ({ ...known, [index]: { width, height } }));
                    setFailedIndexes((known) =>
                      known.filter((failedIndex) => failedIndex !== index),
                    );
                  }}
                  onError={() => setFailedIndexes((known) => [...known, index])}
                />
                {failedIndexes.includes(index) && <Text style={styles.failure}>图片加载失败</Text>}
              </Animated.View>
            );
          })}
        </Animated.View>
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  pager: { flex: 1, overflow: 'hidden' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: '#000000' },
  // Otherwise, a browser lets the mouse drag the image itself.
  row: { flex: 1, pointerEvents: 'none' },
  page: { position: 'absolute', top: 0, width: '100%', height: '100%' },
  image: { flex: 1 },
  detailedImage: {
    position: 'absolute',
    left: `${(1 - RENDER_SCALE) * 50}%`,
    top: `${(1 - RENDER_SCALE) * 50}%`,
    width: `${RENDER_SCALE * 100}%`,
    height: `${RENDER_SCALE * 100}%`,
    transform: [{ scale: 1 / RENDER_SCALE }],
  },
  failure: {
    position: 'absolute',
    top: '50%',
    width: '100%',
    fontSize: 15,
    lineHeight: 22,
    marginTop: -11,
    textAlign: 'center',
    color: DARK_THEME.colors.textSecondaryOnLight,
  },
});
