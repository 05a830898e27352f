import { memo } from 'react';
import { View } from 'react-native';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { EmptyState } from '@/ui/display/EmptyState';
import { MediaLoadLoading } from '@/ui/media/MediaLoadLoading';
import { useTheme } from '@/ui/theme/useTheme';
import { MEDIA_PICKER_GAP } from '../constants';
import { useMediaPickerStore } from '../useMediaPickerStore';
import { formatAddLabel } from './formatAddLabel';
import { MediaPickerCellGrid } from './MediaPickerCellGrid';
import { MediaPickerThumbCell } from './MediaPickerThumbCell';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

type MediaPickerLibraryGridProps = { cellSize: number; onPreview: (index: number) => void };

export const MediaPickerLibraryGrid = memo(function MediaPickerLibraryGrid({
  cellSize,
  onPreview,
}: MediaPickerLibraryGridProps) {
  const { colors } = useTheme();
  const assets = useMediaPickerStore((state) => state.assets);
  const loadedAlbumId = useMediaPickerStore((state) => state.loadedAlbumId);
  const initializing = useMediaPickerStore((state) => state.initializing);
  const loadingMore = useMediaPickerStore((state) => state.loadingMore);
  const { loadNextPage } = useMediaPickerStore.getState();
  const rowHeight = cellSize + MEDIA_PICKER_GAP;
  return (
    <View style={styles.fill}>
      <MediaPickerCellGrid
        key={loadedAlbumId} // another album starts at the top
        data={assets}
        renderItem={({ item: { id, uri, mediaType }, index }) => {
          const isVideo = mediaType === 'video';
          return (
            <MediaPickerThumbCell
              id={id}
              uri={uri}
              isVideo={isVideo}
              size={cellSize}
              index={index}
              onPressPreview={isVideo ? undefined : onPreview}
            />
          );
        }}
        getItemLayout={(_, row) => ({
          length: rowHeight,
          offset: MEDIA_PICKER_GAP + row * rowHeight,
          index: row,
        })}
        // Loads the next page two screens ahead, so that fast scrolling doesn't have to wait.
        onEndReachedThreshold={2}
        onEndReached={loadNextPage}
        ListEmptyComponent={initializing ? undefined : <EmptyLibrary />}
        ListFooterComponent={
          loadingMore ? (
            <ActivityIndicatorExt
              color={colors.textTertiaryOnLight}
              style={styles.gridLoadingMore}
            />
          ) : undefined
        }
      />
      {initializing && (
        // Also blocks touches, because the cells below may belong to the previous album. The view
        // isn't collapsable, because Android would otherwise omit it and let touches through.
        <View collapsable={false} style={styles.cover}>
          <MediaLoadLoading style={styles.fill} spinnerSize={36} />
        </View>
      )}
    </View>
  );
});

function EmptyLibrary() {
  const addLabel = useMediaPickerStore((state) => formatAddLabel(state.openPickOptions));
  const isAccessLimited = useMediaPickerStore((state) => state.isAccessLimited);
  const { addAssets } = useMediaPickerStore.getState();
  return (
    <EmptyState
      icon="image-outline"
      text="这里还没有图片"
      actions={isAccessLimited ? [{ label: addLabel, onPress: addAssets }] : undefined}
    />
  );
}
