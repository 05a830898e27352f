import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { VideoCover } from '@/features/media/video/VideoCover';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { RemovableTile } from '@/ui/media/RemovableTile';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { useTheme } from '@/ui/theme/useTheme';
import { canAddMoreMomentsMedia, type MomentsComposeMedia } from './momentsMedia';

const TILE_SIZE = 96;

type MomentsMediaGridProps = {
  media: readonly MomentsComposeMedia[];
  disabled: boolean;
  onAdd: () => void;
  onRemove: (uri: string) => void;
};

export function MomentsMediaGrid({ media, disabled, onAdd, onRemove }: MomentsMediaGridProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.grid}>
      {media.map(({ uri, kind }) => (
        <MediaTile key={uri} uri={uri} kind={kind} disabled={disabled} onRemove={onRemove} />
      ))}
      {canAddMoreMomentsMedia(media) && (
        <PressableExt
          accessibilityLabel="添加图片或视频"
          disabled={disabled}
          onPress={onAdd}
          style={[styles.tile, styles.add]}
        >
          <Icon name="plus" size={32} color={colors.textTertiaryOnLight} />
        </PressableExt>
      )}
      {/* Removing an item moves the next one below the finger. */}
      <DoubleTapShield key={media.length} />
    </View>
  );
}

type MediaTileProps = Pick<MomentsComposeMedia, 'uri' | 'kind'> &
  Pick<MomentsMediaGridProps, 'disabled' | 'onRemove'>;

/** Memoized, so that typing the post's text doesn't re-render it. */
const MediaTile = memo(function MediaTile({ uri, kind, disabled, onRemove }: MediaTileProps) {
  return (
    <RemovableTile removeLabel="移除媒体" disabled={disabled} onRemove={() => onRemove(uri)}>
      {kind === 'video' ? (
        <VideoCover uri={uri} playIconSize={36} style={styles.tile} />
      ) : (
        <ImageExt source={{ uri }} contentFit="cover" style={styles.tile} />
      )}
    </RemovableTile>
  );
});

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tile: { width: TILE_SIZE, height: TILE_SIZE, borderRadius: 8, backgroundColor: '#F5F5F5' },
  add: { alignItems: 'center', justifyContent: 'center' },
});
