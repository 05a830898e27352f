import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { PRESSED_ROW } from '@/ui/controls/rowPress';
import { ImageExt } from '@/ui/media/ImageExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

type MediaEntryRowProps = { title: string; imageUrls: string[]; onPress: () => void };

const THUMBNAIL_SIZE = 46;

export function MediaEntryRow({ title, imageUrls, onPress }: MediaEntryRowProps) {
  return (
    <TrackReport name={`资料入口:${title}`} event={[TrackEventType.Expose, TrackEventType.Click]}>
      <PressableExt
        accessibilityLabel={title}
        style={({ pressed }) => [styles.row, pressed && PRESSED_ROW]}
        onPress={onPress}
      >
        <Text style={styles.title}>{title}</Text>
        <View style={styles.pictures}>
          {imageUrls.length === 0 && <Text style={styles.none}>暂无</Text>}
          {[...new Set(imageUrls)].map((uri) => (
            <ImageExt key={uri} uri={uri} contentFit="cover" style={styles.thumbnail} />
          ))}
        </View>
        <Icon name="chevron-right" size={20} color={colors.textPlaceholder} />
      </PressableExt>
    </TrackReport>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 70, paddingHorizontal: 16 },
  title: { fontSize: 17, lineHeight: 24, color: colors.onSurface },
  // Images that don't fit wrap to a second line, which is clipped.
  pictures: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 3,
    height: THUMBNAIL_SIZE,
    overflow: 'hidden',
  },
  thumbnail: {
    width: THUMBNAIL_SIZE,
    height: THUMBNAIL_SIZE,
    borderRadius: 4,
    backgroundColor: colors.surfaceMuted,
  },
  none: {
    fontSize: 15,
    lineHeight: THUMBNAIL_SIZE,
    color: colors.textTertiaryOnLight,
  },
});
