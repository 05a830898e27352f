import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CreationFormHeader } from '@/features/creation-kit/form/CreationFormHeader';
import { Icon } from '@/ui/controls/Icon';
import { useTheme } from '@/ui/theme/useTheme';
import { CreationImageCropper, type CreationImageCropperHandle } from './CreationImageCropper';
import { CropButton, CropConfirmButton, CropFooter } from './CropFooter';
import { NothingToCrop } from './NothingToCrop';
import { useAvatarCrop } from './useAvatarCrop';

const BUTTON_HEIGHT = 44;

export function CreationAvatarCropScreen() {
  const cropper = useRef<CreationImageCropperHandle>(null);
  const { sourceUri, isBusy, leave, onImageLoadError, confirm } = useAvatarCrop(cropper);
  if (!sourceUri) return <NothingToCrop title="确认头像位置" />;

  return (
    <View style={styles.page}>
      <CreationFormHeader title="确认头像位置" onBackPress={leave} />
      <TipCard />
      <CreationImageCropper
        ref={cropper}
        sourceUri={sourceUri}
        aspectWidth={1}
        aspectHeight={1}
        frameInsetRatio={0.14}
        initialStageMinHeight={320}
        initialStageWidthRatio={1.05}
        maskId="avatarCropHole"
        frameCornerRadius={4}
        forceSquareCrop
        onImageLoadError={onImageLoadError}
      />
      <CropFooter>
        <CropButton label="取消" height={BUTTON_HEIGHT} onPress={leave} />
        <CropButton label="撤销" height={BUTTON_HEIGHT} onPress={() => cropper.current?.reset()} />
        <CropConfirmButton
          label="完成"
          trackName="完成头像裁剪"
          height={BUTTON_HEIGHT}
          isBusy={isBusy}
          onPress={confirm}
        />
      </CropFooter>
    </View>
  );
}

function TipCard() {
  const { colors } = useTheme();
  return (
    <View style={[styles.tip, { backgroundColor: colors.surface }]}>
      <View style={[styles.disc, { backgroundColor: colors.primary }]}>
        <Icon name="emoticon-happy-outline" size={20} color={colors.onPrimary} />
      </View>
      <View style={styles.words}>
        <Text style={[styles.title, { color: colors.onSurface }]}>确认头像位置</Text>
        <Text style={[styles.text, { color: colors.textSecondaryOnLight }]}>
          拖移对准方形框；可双指缩放，或点右侧 +/-，双击也可切换倍率
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  tip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    marginVertical: 8,
    padding: 12,
    borderRadius: 12,
  },
  disc: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, gap: 2 },
  title: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  text: { fontSize: 13, lineHeight: 20 },
});
