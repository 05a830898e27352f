import { StyleSheet, View } from 'react-native';
import { STANDING_PORTRAIT_ASPECT_RATIO } from '@/features/creation-kit/cast-snapshot/standingPortrait';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { ImageShower } from '@/ui/media/ImageShower';
import { useBottomPadding } from '@/ui/navigation/systemButtons';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { useTheme } from '@/ui/theme/useTheme';
import type { WorkingImage } from '../types';
import { AssetBadges } from './AssetBadges';

const LIBRARY_PREVIEW_WIDTH_RATIO = 0.58;

type LibraryPreviewProps = { image: WorkingImage; onDelete: () => void; onUse: () => void };

export function LibraryPreview({ image, onDelete, onUse }: LibraryPreviewProps) {
  const { colors } = useTheme();
  const paddingBottom = useBottomPadding(12);
  const { source_url, scene_type, created_from, title } = image;
  return (
    <View style={[styles.preview, { backgroundColor: colors.background }]}>
      <View style={styles.stage}>
        <View style={[styles.frame, { backgroundColor: colors.surface }]}>
          <ImageShower
            uri={source_url}
            contentFit="contain"
            imageStyle={styles.picture}
            pressableStyle={styles.picture}
            accessibilityLabel="全屏查看图片"
            onPress={() => openImageGallery({ imageUrls: [source_url] })}
          />
          <AssetBadges scene_type={scene_type} created_from={created_from} title={title} />
        </View>
      </View>
      <View
        style={[
          styles.footer,
          {
            paddingBottom,
            backgroundColor: colors.footerBg,
            borderTopColor: colors.divider,
          },
        ]}
      >
        <PressableExt
          accessibilityLabel="删除该资源"
          onPress={onDelete}
          style={[styles.delete, { backgroundColor: colors.surfaceElevated }]}
        >
          <Icon name="trash-can-outline" size={20} />
        </PressableExt>
        <WeChatPrimaryButton
          title="使用此资源"
          trackName="使用此资源"
          onPress={onUse}
          style={styles.use}
        />
      </View>
      <DoubleTapShield />
    </View>
  );
}

const styles = StyleSheet.create({
  preview: StyleSheet.absoluteFill,
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 12 },
  frame: {
    width: `${LIBRARY_PREVIEW_WIDTH_RATIO * 100}%`,
    maxHeight: '100%',
    aspectRatio: STANDING_PORTRAIT_ASPECT_RATIO,
    borderRadius: 16,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  delete: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
  },
  use: { flex: 1, marginTop: 0 },
});
