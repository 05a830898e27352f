import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { StickerLibraryItem } from '@/shared/creation/stickers';
import { trimText } from '@/shared/util/text';
import { AppCheckbox } from '@/ui/controls/AppCheckbox';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { useTheme } from '@/ui/theme/useTheme';

type LibraryStickerListRowProps = {
  item: StickerLibraryItem;
  disabled?: boolean;
  /** A "library" row can be ticked, a "selected" row can be removed. */
  variant?: 'library' | 'selected';
  picked?: boolean;
  isTagFilterActive?: (tagName: string) => boolean;
  onFilterByTagName?: (tagName: string) => void;
  onTogglePick?: (item: StickerLibraryItem) => void;
  onRemove?: (item: StickerLibraryItem) => void;
};

export const LibraryStickerListRow = memo(function LibraryStickerListRow({
  item,
  disabled = false,
  variant = 'library',
  picked = false,
  isTagFilterActive,
  onFilterByTagName,
  onTogglePick,
  onRemove,
}: LibraryStickerListRowProps) {
  const { colors } = useTheme();
  const isCompact = variant === 'selected';
  return (
    <View style={[styles.row, isCompact && styles.compactRow]}>
      <Thumbnail address={trimText(item.source_url)} size={isCompact ? 44 : 56} />
      <View style={styles.texts}>
        <Text
          numberOfLines={isCompact ? 1 : 2}
          style={[
            styles.description,
            isCompact && styles.compactDescription,
            { color: colors.onSurface },
          ]}
        >
          {item.description}
        </Text>
        {item.tag_names && item.tag_names.length > 0 && (
          <View style={styles.tags}>
            {item.tag_names.map((name) => (
              <RowTag
                key={name}
                name={name}
                isActive={isTagFilterActive?.(name) ?? false}
                onPress={isCompact ? undefined : onFilterByTagName}
              />
            ))}
          </View>
        )}
      </View>
      {isCompact ? (
        <TrackReport name="移除已选表情" event={TrackEventType.Click}>
          <PressableExt
            accessibilityLabel="移除表情"
            disabled={disabled}
            onPress={() => onRemove?.(item)}
            style={({ pressed }) => [styles.remove, (pressed || disabled) && styles.faded]}
          >
            <Icon name="close" size={18} color={colors.textSecondaryOnLight} />
          </PressableExt>
        </TrackReport>
      ) : (
        <AppCheckbox
          checked={picked}
          disabled={disabled}
          onPress={() => onTogglePick?.(item)}
          accessibilityLabel={picked ? '取消选择表情' : '选择表情'}
          color={colors.primary}
          uncheckedColor={colors.textMuted}
        />
      )}
    </View>
  );
});

function Thumbnail({ address, size }: { address: string; size: number }) {
  const { colors } = useTheme();
  const box = [
    styles.thumbnail,
    { width: size, height: size, backgroundColor: colors.surfaceMuted },
  ];
  if (!address) return <View style={box} />;
  return (
    <TrackReport name="查看表情大图" event={TrackEventType.Click}>
      <PressableExt
        accessibilityRole="imagebutton"
        accessibilityLabel="查看表情大图"
        onPress={() => openImageGallery({ imageUrls: [address] })}
        style={box}
      >
        <ImageExt uri={address} contentFit="cover" style={styles.picture} />
      </PressableExt>
    </TrackReport>
  );
}

type RowTagProps = { name: string; isActive: boolean; onPress?: (name: string) => void };

function RowTag({ name, isActive, onPress }: RowTagProps) {
  const { colors } = useTheme();
  const tagStyle = [styles.tag, { backgroundColor: colors.surfaceMuted }];
  const label = (
    <Text
      numberOfLines={1}
      style={[styles.tagText, { color: isActive ? colors.onSurface : colors.textSecondaryOnLight }]}
    >
      {name}
    </Text>
  );
  if (!onPress) return <View style={tagStyle}>{label}</View>;
  return (
    <TrackReport name="按表情标签筛选" event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={`筛选标签${name}`}
        accessibilityState={{ selected: isActive }}
        hitSlop={TAG_SLOP}
        onPress={() => onPress(name)}
        style={[tagStyle, isActive && { backgroundColor: colors.secondaryContainer }]}
      >
        {label}
      </PressableExt>
    </TrackReport>
  );
}

const TAG_SLOP = { top: 8, bottom: 10, left: 3, right: 3 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  compactRow: { paddingVertical: 4 },
  thumbnail: { borderRadius: 8, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  texts: { flex: 1, gap: 4 },
  description: { fontSize: 15, lineHeight: 22 },
  compactDescription: { fontSize: 13, lineHeight: 18 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tag: { maxWidth: '100%', paddingHorizontal: 8, paddingVertical: 2, borderRadius: 12 },
  tagText: { fontSize: 12, lineHeight: 18 },
  remove: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  faded: { opacity: 0.6 },
});
