import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { MAX_GRID_IMAGES } from './imageGrid';
import { useStableImageGridLayout } from './useStableImageGridLayout';

type PostCardImageGridProps = {
  imageUrls: readonly string[];
  onImagePress?: (index: number) => void;
};

export const PostCardImageGrid = memo(function PostCardImageGrid({
  imageUrls,
  onImagePress,
}: PostCardImageGridProps) {
  const shown = imageUrls.slice(0, MAX_GRID_IMAGES);
  const { cols, cellSize, gap, handleLayout } = useStableImageGridLayout(shown.length);
  if (shown.length === 0) return null;
  // Each row is a view of its own. With `flexWrap`, rounded-up widths could wrap a row too early.
  const rowStarts = shown.flatMap((_, index) => (index % cols === 0 ? [index] : []));
  return (
    <View style={{ gap }} onLayout={({ nativeEvent }) => handleLayout(nativeEvent.layout.width)}>
      {rowStarts.map((start) => (
        <View key={start} style={[styles.row, { gap }]}>
          {shown.slice(start, start + cols).map((url, offset) => {
            const index = start + offset;
            return (
              <TrackReport key={index} name="查看动态图片" event={TrackEventType.Click}>
                <PressableExt
                  accessibilityRole="imagebutton"
                  accessibilityLabel={`查看第${index + 1}张图片`}
                  disabled={!onImagePress}
                  onPress={() => onImagePress?.(index)}
                >
                  <ImageExt
                    uri={url}
                    contentFit="cover"
                    style={[styles.image, { width: cellSize, height: cellSize }]}
                  />
                </PressableExt>
              </TrackReport>
            );
          })}
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  image: { borderRadius: 4, backgroundColor: '#EDEDED' },
});
