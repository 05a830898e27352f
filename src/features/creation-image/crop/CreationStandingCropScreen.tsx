import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CreationFormHeader } from '@/features/creation-kit/form/CreationFormHeader';
import { Icon } from '@/ui/controls/Icon';
import { useTheme } from '@/ui/theme/useTheme';
import { CreationImageCropper, type CreationImageCropperHandle } from './CreationImageCropper';
import { CropButton, CropConfirmButton, CropFooter } from './CropFooter';
import { formatAspectLabel } from './formatAspectLabel';
import { NothingToCrop } from './NothingToCrop';
import { useStandingCrop } from './useStandingCrop';

const BUTTON_HEIGHT = 48;

export function CreationStandingCropScreen() {
  const { colors } = useTheme();
  const cropper = useRef<CreationImageCropperHandle>(null);
  const { sourceUri, aspect, isBusy, leave, onImageLoadError, confirm } = useStandingCrop(cropper);
  if (!sourceUri) return <NothingToCrop title="裁剪立绘" />;

  return (
    <View style={styles.page}>
      <CreationFormHeader
        title={
          <Text>
            <Icon name="crop" size={18} /> {formatAspectLabel(aspect)}
          </Text>
        }
        onBackPress={leave}
      />
      <CreationImageCropper
        ref={cropper}
        sourceUri={sourceUri}
        aspectWidth={aspect.width}
        aspectHeight={aspect.height}
        frameInsetRatio={0.11}
        initialStageMinHeight={360}
        initialStageWidthRatio={1.2}
        maskId="standingCropHole"
        showGrid
        showCornerHandles
        onImageLoadError={onImageLoadError}
      />
      <Text style={[styles.hint, { color: colors.textSecondaryOnLight }]}>
        双指缩放，拖动调整画面
      </Text>
      <CropFooter>
        <CropButton label="取消" height={BUTTON_HEIGHT} onPress={leave} />
        <CropConfirmButton
          label="确认裁剪"
          trackName="确认立绘裁剪"
          icon="check"
          height={BUTTON_HEIGHT}
          relativeWidth={1.35}
          isBusy={isBusy}
          onPress={confirm}
        />
      </CropFooter>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  hint: { marginTop: 12, fontSize: 13, lineHeight: 20, textAlign: 'center' },
});
