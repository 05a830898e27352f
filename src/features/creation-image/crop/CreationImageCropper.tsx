import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { IMAGE_JPEG_QUALITY } from '@/features/media/picker/constants';
import { editImage } from '@/platform/device/imageEditor';
import type { EditedImage, ImageSize } from '@/platform/device/imageTypes';
import { Icon } from '@/ui/controls/Icon';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useNewest } from '@/ui/hooks/useNewest';
import { ImageExt } from '@/ui/media/ImageExt';
import { CropFrame } from './CropFrame';
import {
  computeCoverDisplaySizeForFrame,
  fitAspectFrameInViewport,
  mapFrameCropToImageRect,
  mapSquareCropToImageRect,
} from './cropGeometry';
import { type PreparedImage, prepareManipulateImage } from './prepareManipulateImage';
import { RENDER_SCALE, useCropView } from './useCropView';

export type CreationImageCropperHandle = {
  /** Saves the framed part of the image as a new file. */
  cropAsync: (options?: { compress?: number }) => Promise<EditedImage>;
  reset: () => void;
};

type CreationImageCropperProps = {
  ref?: Ref<CreationImageCropperHandle>;
  /** A local file, a path on the server or a web address. */
  sourceUri: string;
  /** The width of the frame, in any unit. Only its ratio to `aspectHeight` matters. */
  aspectWidth: number;
  aspectHeight: number;
  /**
   * The smallest margin between the frame and each side of the stage, as a share of the stage's
   * size.
   */
  frameInsetRatio: number;
  /** This prop and the next one estimate the height of the stage until it is measured. */
  initialStageMinHeight: number;
  initialStageWidthRatio: number;
  /** Must be unique, because another crop page may stay rendered below this one. */
  maskId: string;
  frameCornerRadius?: number;
  showGrid?: boolean;
  showCornerHandles?: boolean;
  forceSquareCrop?: boolean;
  onImageLoadError: () => void;
};

const ZOOM_STEP = 1.25;
const MIN_CROP_SIDE = 8;

/**
 * Crops an image to an aspect ratio. The user moves and zooms the image under a fixed frame, which
 * is centred in the area called the stage.
 */
export function CreationImageCropper({
  ref,
  sourceUri,
  aspectWidth,
  aspectHeight,
  frameInsetRatio,
  initialStageMinHeight,
  initialStageWidthRatio,
  maskId,
  frameCornerRadius = 0,
  showGrid = false,
  showCornerHandles = false,
  forceSquareCrop = false,
  onImageLoadError,
}: CreationImageCropperProps) {
  const image = usePreparedImage(sourceUri, onImageLoadError);
  const [renderedUri, setRenderedUri] = useState('');
  const { stage, isMeasured, measureStage } = useStage(
    initialStageMinHeight,
    initialStageWidthRatio,
  );
  const frame = fitAspectFrameInViewport({
    aspectWidth,
    aspectHeight,
    viewportWidth: stage.width,
    viewportHeight: stage.height,
    insetRatio: frameInsetRatio,
  });
  const display = computeCoverDisplaySizeForFrame({
    imageWidth: image?.width ?? aspectWidth,
    imageHeight: image?.height ?? aspectHeight,
    ...frame,
  });
  const view = useCropView({ stage, ...frame, ...display });

  const cropAsync = async ({ compress = IMAGE_JPEG_QUALITY } = {}) => {
    if (!image) throw new Error('图片未就绪');
    const geometry = {
      ...display,
      ...view.readView(),
      imageWidth: image.width,
      imageHeight: image.height,
      viewportWidth: stage.width,
      viewportHeight: stage.height,
    };
    const crop = forceSquareCrop
      ? mapSquareCropToImageRect({ ...geometry, frameSize: frame.frameWidth })
      : mapFrameCropToImageRect({ ...geometry, ...frame });
    if (crop.width < MIN_CROP_SIDE || crop.height < MIN_CROP_SIDE) {
      throw new Error('裁剪区域无效，请调整后再试');
    }
    return editImage(image.localUri, { crop, quality: compress });
  };
  useImperativeHandle(ref, () => ({ cropAsync, reset: view.reset }));

  const width = display.displayWidth * RENDER_SCALE;
  const height = display.displayHeight * RENDER_SCALE;
  return (
    <View style={styles.stage} onLayout={measureStage}>
      <GestureDetector gesture={view.gesture}>
        <Animated.View style={[styles.touchArea, !isMeasured && styles.unmeasured]}>
          {(!image || renderedUri !== image.localUri) && (
            <View style={styles.waiting}>
              <LateSpinner />
            </View>
          )}
          {image && (
            <Animated.View
              style={[
                styles.picture,
                {
                  left: (stage.width - width) / 2,
                  top: (stage.height - height) / 2,
                  width,
                  height,
                },
                view.pictureStyle,
              ]}
            >
              <ImageExt
                source={{ uri: image.localUri }}
                contentFit="cover"
                cachePolicy="memory"
                style={styles.pixels}
                onDisplay={() => setRenderedUri(image.localUri)}
                // Some phones can measure a long image but not show it.
                onError={onImageLoadError}
              />
            </Animated.View>
          )}
          <CropFrame
            {...frame}
            stage={stage}
            maskId={maskId}
            cornerRadius={frameCornerRadius}
            showGrid={showGrid}
            showCornerHandles={showCornerHandles}
          />
        </Animated.View>
      </GestureDetector>
      <View style={styles.zoomButtons}>
        <ZoomButton icon="plus" label="放大" onPress={() => view.zoomBy(ZOOM_STEP)} />
        <ZoomButton icon="minus" label="缩小" onPress={() => view.zoomBy(1 / ZOOM_STEP)} />
      </View>
    </View>
  );
}

function usePreparedImage(sourceUri: string, onError: () => void): PreparedImage | null {
  const [prepared, setPrepared] = useState<{ sourceUri: string; image: PreparedImage }>();
  const newestOnError = useNewest(onError);
  useEffect(() => {
    let isCurrent = true;
    prepareManipulateImage(sourceUri).then(
      (image) => isCurrent && setPrepared({ sourceUri, image }),
      (error) => {
        if (!isCurrent) return;
        console.warn('[CreationImageCropper]', error);
        newestOnError.current();
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [sourceUri]);
  return prepared?.sourceUri === sourceUri ? prepared.image : null;
}

function useStage(minHeight: number, heightPerWidth: number) {
  const window = useWindowDimensions();
  const [isMeasured, setIsMeasured] = useState(false);
  const [stage, setStage] = useState<ImageSize>({
    width: window.width,
    height: Math.max(minHeight, Math.round(window.width * heightPerWidth)),
  });
  const measureStage = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const width = Math.round(layout.width);
    const height = Math.round(layout.height);
    if (width <= 0 || height <= 0) return;
    setIsMeasured(true);
    setStage((current) =>
      current.width === width && current.height === height ? current : { width, height },
    );
  };
  return { stage, isMeasured, measureStage };
}

type ZoomButtonProps = { icon: 'plus' | 'minus'; label: string; onPress: () => void };

function ZoomButton({ icon, label, onPress }: ZoomButtonProps) {
  return (
    <PressableExt
      accessibilityLabel={label}
      hitSlop={6}
      onPress={onPress}
      style={styles.zoomButton}
    >
      <Icon name={icon} size={22} color="#FFFFFF" />
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  stage: { flex: 1, overflow: 'hidden' },
  touchArea: { flex: 1 },
  // Hidden until measured, because the estimated frame would jump.
  unmeasured: { opacity: 0 },
  waiting: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  // Otherwise a browser would drag the image element itself.
  picture: { position: 'absolute', pointerEvents: 'none' },
  pixels: { flex: 1 },
  zoomButtons: { position: 'absolute', right: 12, bottom: 16, gap: 10 },
  zoomButton: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(44,44,46,0.88)',
  },
});
