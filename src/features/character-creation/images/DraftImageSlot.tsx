import { memo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { DraftInputDialog } from '@/features/creation-kit/form/DraftInputDialog';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageShower } from '@/ui/media/ImageShower';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { useTheme } from '@/ui/theme/useTheme';

const AVATAR_SIZE = 80;
const COVER = { width: 120, height: 213 };

type DraftImageSlotProps = {
  label: string;
  /** Empty if there is no image. */
  imageUrl: string;
  variant: 'avatar' | 'cover';
  nickname: string | null;
  onReplace: () => void;
  onUrlChange: (url: string) => void;
  coverWidth?: number;
  disabled?: boolean;
  uploading?: boolean;
  /** Uses a small label, for slots whose group already has a title. */
  compactLabel?: boolean;
};

/** An image of the draft, which the user can view, replace or set by URL. */
export const DraftImageSlot = memo(function DraftImageSlot({
  label,
  imageUrl,
  variant,
  nickname,
  onReplace,
  onUrlChange,
  coverWidth = COVER.width,
  disabled = false,
  uploading = false,
  compactLabel = false,
}: DraftImageSlotProps) {
  const { colors } = useTheme();
  const [isEditingUrl, setIsEditingUrl] = useState(false);
  const isLocked = disabled || uploading;
  const isAvatar = variant === 'avatar';
  const frame = isAvatar
    ? { width: AVATAR_SIZE, height: AVATAR_SIZE }
    : { width: coverWidth, height: Math.round((coverWidth * COVER.height) / COVER.width) };
  const viewImage =
    imageUrl && !isLocked ? () => openImageGallery({ imageUrls: [imageUrl] }) : undefined;
  const viewLabel = `${label}，点击查看大图`;

  return (
    <View style={compactLabel ? styles.compact : creationFormSharedStyles.section}>
      <Text
        style={
          compactLabel
            ? [styles.compactLabel, { color: colors.textMuted }]
            : creationFormSharedStyles.sectionTitle
        }
      >
        {label}
      </Text>
      <View
        style={[
          styles.frame,
          frame,
          { borderColor: colors.outline, backgroundColor: colors.surface },
        ]}
      >
        {isAvatar && (
          <UserAvatar
            avatarUrl={imageUrl}
            nickname={nickname}
            size={AVATAR_SIZE}
            accessibilityLabel={viewLabel}
            onPress={viewImage}
          />
        )}
        {!isAvatar && imageUrl !== '' && (
          <ImageShower
            uri={imageUrl}
            mediaScene="creation.draft"
            imageStyle={frame}
            borderRadius={10}
            disableRetry={isLocked}
            accessibilityLabel={viewLabel}
            onPress={viewImage}
          />
        )}
        {!isAvatar && imageUrl === '' && (
          <Text style={[styles.none, { color: colors.textMuted }]}>暂无图片</Text>
        )}
        {!isLocked && (
          <View style={styles.actions}>
            <SlotAction icon="image-plus" label="上传或更换图片" onPress={onReplace} />
            <SlotAction
              icon="link-variant"
              label="编辑图片地址"
              onPress={() => setIsEditingUrl(true)}
            />
          </View>
        )}
        {uploading && (
          <View accessibilityLabel="图片上传中" style={styles.veil}>
            <ActivityIndicatorExt color="#FFFFFF" />
          </View>
        )}
      </View>
      <DraftInputDialog
        visible={isEditingUrl}
        title="自定义图片地址"
        initialValue={imageUrl}
        placeholder="https://…"
        multiline
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
        onConfirm={(url) => {
          onUrlChange(url);
          setIsEditingUrl(false);
        }}
        onDismiss={() => setIsEditingUrl(false)}
      />
    </View>
  );
});

type SlotActionProps = { icon: MaterialIconName; label: string; onPress: () => void };

function SlotAction({ icon, label, onPress }: SlotActionProps) {
  return (
    <PressableExt accessibilityLabel={label} onPress={onPress} style={styles.actionBox}>
      <View style={styles.action}>
        <Icon name={icon} size={16} color="#FFFFFF" />
      </View>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  compact: { gap: 4 },
  compactLabel: { fontSize: 12, lineHeight: 18 },
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 10,
  },
  none: { fontSize: 13, lineHeight: 18 },
  actions: { position: 'absolute', top: 0, right: 0 },
  /** 40 points high, so that both buttons fit into the smallest frame, one above the other. */
  actionBox: { width: 44, height: 40, alignItems: 'center', justifyContent: 'center' },
  action: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
});
