import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { FlatListExt } from '@/ui/list/FlatListExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { useTheme } from '@/ui/theme/useTheme';
import type { MediaPickerAlbum } from '../types';
import { useMediaPickerStore } from '../useMediaPickerStore';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

export function MediaPickerAlbumList() {
  const { colors } = useTheme();
  const albums = useMediaPickerStore((state) => state.albums);
  const activeAlbumId = useMediaPickerStore((state) => state.activeAlbumId);
  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: colors.background }]}>
      <FlatListExt
        data={albums}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <AlbumRow album={item} isActive={item.id === activeAlbumId} />}
        ItemSeparatorComponent={AlbumDivider}
      />
    </View>
  );
}

function AlbumDivider() {
  const { colors } = useTheme();
  return <View style={[styles.albumDivider, { backgroundColor: colors.divider }]} />;
}

const AlbumRow = memo(function AlbumRow({
  album: { id, title, assetCount, coverUri },
  isActive,
}: {
  album: MediaPickerAlbum;
  isActive: boolean;
}) {
  const { colors } = useTheme();
  return (
    <TrackReport name="选择媒体相册" event={TrackEventType.Click}>
      <PressableExt
        accessibilityState={{ selected: isActive }}
        onPress={() => useMediaPickerStore.getState().setActiveAlbumId(id)}
        style={styles.albumRow}
      >
        <View style={[styles.albumCover, { backgroundColor: colors.surfaceElevated }]}>
          {coverUri && (
            <ImageExt source={{ uri: coverUri }} cachePolicy="memory" style={styles.fill} />
          )}
        </View>
        <Text numberOfLines={1} style={[styles.albumTitle, { color: colors.onSurface }]}>
          {title}（{assetCount}）
        </Text>
        <Text style={[styles.albumCheck, { color: colors.primary }]}>{isActive && '✓'}</Text>
      </PressableExt>
    </TrackReport>
  );
});
