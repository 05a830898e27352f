import { StyleSheet, Text, View } from 'react-native';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import { SKIT_PAGE_GUTTER } from '@/features/conversation/story-skin/layout';
import { VideoCover } from '@/features/media/video/VideoCover';
import { type SkitSectionMedia, SkitSectionMediaStatus } from '@/shared/chat/message-content';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { ImageShower } from '@/ui/media/ImageShower';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { message as toast } from '@/ui/overlays/toast/message';

type SkitSectionMediaGalleryProps = {
  items: readonly SkitSectionMedia[];
  onItemPress: (item: SkitSectionMedia) => void;
};

const { Pending, Failed, Succeeded } = SkitSectionMediaStatus;

/** The images and videos of a section, newest first. */
export function SkitSectionMediaGallery({ items, onItemPress }: SkitSectionMediaGalleryProps) {
  const shown = [...items].sort((a, b) => (b.created_at_ms ?? 0) - (a.created_at_ms ?? 0));
  const openPicture = (pressed: SkitSectionMedia) => {
    const pictures = shown.filter(
      ({ type, status, value }) => type === 'image' && status === Succeeded && value,
    );
    openImageGallery({
      imageUrls: pictures.map(({ value }) => value),
      initialIndex: pictures.indexOf(pressed),
    });
  };
  const renderTile = (item: SkitSectionMedia) => {
    const openMenu = () => onItemPress(item);
    if (item.status === Pending) return <GalleryPendingThumb type={item.type} />;
    if (item.status === Failed) return <GalleryFailureThumb type={item.type} onPress={openMenu} />;
    if (item.type === 'video') {
      return (
        <VideoCover uri={item.value} playIconSize={22} style={styles.tile} onLongPress={openMenu} />
      );
    }
    return (
      <ImageShower
        uri={item.value}
        mediaScene="skit.section-media.image"
        accessibilityLabel="查看图片"
        borderRadius={8}
        imageStyle={styles.picture}
        pressableStyle={styles.tile}
        onPress={() => openPicture(item)}
        onLongPress={openMenu}
      />
    );
  };
  return (
    <>
      <View style={styles.divider} />
      <ScrollViewExt
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardDismissMode="none"
        style={styles.bleed}
        contentContainerStyle={styles.strip}
      >
        {shown.map((item, index) => (
          <View key={item.media_id ?? `legacy-${index}-${item.type}-${item.value}`}>
            {renderTile(item)}
          </View>
        ))}
      </ScrollViewExt>
    </>
  );
}

function GalleryPendingThumb({ type }: Pick<SkitSectionMedia, 'type'>) {
  return (
    <PressableExt
      accessibilityLabel="生成中"
      onPress={() => toast.info('生成中，请稍候')}
      style={[styles.tile, styles.placeholder, styles.pending]}
    >
      <ActivityIndicatorExt size="small" color={SKIT_COLORS.textMuted} />
      <Text style={styles.pendingLabel}>{type === 'video' ? '视频生成中' : '生成中'}</Text>
    </PressableExt>
  );
}

function GalleryFailureThumb({
  type,
  onPress,
}: Pick<SkitSectionMedia, 'type'> & { onPress: () => void }) {
  return (
    <PressableExt
      accessibilityLabel="生成失败，打开菜单"
      onPress={onPress}
      onLongPress={onPress}
      style={[styles.tile, styles.placeholder, styles.failed]}
    >
      <Icon
        name={type === 'video' ? 'video-outline' : 'image-outline'}
        size={20}
        color={FAILURE_COLOR}
      />
      <Text style={styles.failedLabel}>生成失败</Text>
    </PressableExt>
  );
}

const FAILURE_COLOR = 'rgba(255,160,160,0.9)';

const styles = StyleSheet.create({
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: SKIT_COLORS.glassBorder },
  // Lets the row scroll to the edges of the page.
  bleed: { marginHorizontal: -SKIT_PAGE_GUTTER },
  strip: { gap: 8, paddingHorizontal: SKIT_PAGE_GUTTER },
  tile: { width: 72, height: 72, borderRadius: 8, overflow: 'hidden' },
  picture: { width: 72, height: 72, borderRadius: 8 },
  placeholder: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderWidth: 1,
    borderStyle: 'dashed',
  },
  pending: {
    borderColor: 'rgba(255,255,255,0.28)',
    backgroundColor: 'rgba(255,255,255,0.06)',
  },
  pendingLabel: { fontSize: 12, lineHeight: 16, color: SKIT_COLORS.textMuted },
  failed: {
    borderColor: 'rgba(255,120,120,0.55)',
    backgroundColor: 'rgba(40,20,20,0.55)',
  },
  failedLabel: { fontSize: 12, lineHeight: 16, color: FAILURE_COLOR },
});
