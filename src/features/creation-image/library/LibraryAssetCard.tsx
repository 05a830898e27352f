import { memo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { STANDING_PORTRAIT_ASPECT_RATIO } from '@/features/creation-kit/cast-snapshot/standingPortrait';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import { PressableExt } from '@/ui/controls/PressableExt';
import { BottomScrimGradient } from '@/ui/media/BottomScrimGradient';
import { ImageExt } from '@/ui/media/ImageExt';
import { useTheme } from '@/ui/theme/useTheme';
import { AssetBadges } from './AssetBadges';

type LibraryAssetCardProps = {
  item: CreationMediaItem;
  width: number;
  onChoose: (item: CreationMediaItem) => void;
};

export const LibraryAssetCard = memo(function LibraryAssetCard({
  item,
  width,
  onChoose,
}: LibraryAssetCardProps) {
  const { colors } = useTheme();
  const { title, media_id, source_url, scene_type, created_from } = item;
  return (
    <TrackReport name="选择资源库素材" event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={`选择素材 ${title || media_id}`}
        onPress={() => onChoose(item)}
        style={[styles.card, { width, backgroundColor: colors.surface }]}
      >
        <ImageExt uri={source_url} contentFit="contain" style={StyleSheet.absoluteFill} />
        <AssetBadges scene_type={scene_type} created_from={created_from} />
        {Boolean(title) && (
          <BottomScrimGradient contentStyle={styles.foot}>
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
          </BottomScrimGradient>
        )}
      </PressableExt>
    </TrackReport>
  );
});

const styles = StyleSheet.create({
  card: { aspectRatio: STANDING_PORTRAIT_ASPECT_RATIO, borderRadius: 12, overflow: 'hidden' },
  foot: { paddingTop: 24, paddingHorizontal: 8, paddingBottom: 8 },
  title: { fontSize: 13, lineHeight: 18, color: '#FFFFFF' },
});
