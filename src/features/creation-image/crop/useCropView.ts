import {
  useCompetingGestures,
  usePanGesture,
  usePinchGesture,
  useSimultaneousGestures,
  useTapGesture,
} from 'react-native-gesture-handler';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import type { ImageSize } from '@/platform/device/imageTypes';
import {
  clampScale,
  coverFrame,
  type PictureAndFrameSize,
  type PictureView,
  SCALE_MIN,
} from './cropGeometry';

const ZOOMED_IN_FROM = 1.5;
const DOUBLE_TAP_SCALE = 2;
const MOTION = { duration: 200, easing: Easing.out(Easing.cubic) };
/**
 * The image's view is this many times larger than it appears, and is scaled down. The phone decodes
 * an image at the size of its view, so a larger view keeps a zoomed image sharper.
 */
export const RENDER_SCALE = 2;

/** Moves and zooms the image under the frame, and keeps the frame covered. */
export function useCropView({ stage, ...sizes }: { stage: ImageSize } & PictureAndFrameSize) {
  const translateX = useSharedValue(0);
  const translateY = useSharedValue(0);
  const scale = useSharedValue(SCALE_MIN);

  /**
   * Returns the position at which the image is drawn, limited so that the image covers the frame.
   * During a drag, the shared values can go beyond this limit. So if the user drags too far and
   * back, the finger is on the same spot of the image again.
   */
  const readView = (): PictureView => {
    'worklet';
    return coverFrame(
      { translateX: translateX.value, translateY: translateY.value, scale: scale.value },
      sizes,
    );
  };

  const place = (view: PictureView) => {
    'worklet';
    translateX.value = view.translateX;
    translateY.value = view.translateY;
    scale.value = view.scale;
  };

  const moveTo = (aim: PictureView) => {
    'worklet';
    const view = coverFrame(aim, sizes);
    place(readView());
    translateX.value = withTiming(view.translateX, MOTION);
    translateY.value = withTiming(view.translateY, MOTION);
    scale.value = withTiming(view.scale, MOTION);
  };

  const pan = usePanGesture({
    minDistance: 2,
    // Otherwise on Android, the image follows only one of the fingers while they zoom.
    averageTouches: true,
    onBegin: () => {
      // A touch stops a running animation.
      cancelAnimation(translateX);
      cancelAnimation(translateY);
      cancelAnimation(scale);
    },
    onUpdate: ({ changeX, changeY }) => {
      translateX.value += changeX;
      translateY.value += changeY;
    },
    onDeactivate: () => place(readView()),
  });

  const pinch = usePinchGesture({
    onUpdate: ({ scaleChange }) => {
      scale.value = clampScale(scale.value * scaleChange);
    },
  });

  const doubleTap = useTapGesture({
    numberOfTaps: 2,
    // Otherwise, two quick drags are a double tap. Android also applies this to the distance between
    // the two taps.
    maxDistance: 40,
    onActivate: () => {
      const nextScale = scale.value < ZOOMED_IN_FROM ? DOUBLE_TAP_SCALE : SCALE_MIN;
      moveTo({ ...readView(), scale: nextScale });
    },
  });

  // Otherwise, two quick pinches are a double tap.
  const zoom = useCompetingGestures(pinch, doubleTap);

  return {
    gesture: useSimultaneousGestures(pan, zoom),
    pictureStyle: useAnimatedStyle(() => {
      // Doesn't call `readView`, because an animated style only updates for shared values that it
      // reads itself.
      const view = coverFrame(
        { translateX: translateX.value, translateY: translateY.value, scale: scale.value },
        sizes,
      );
      return {
        transform: [
          { translateX: view.translateX },
          { translateY: view.translateY },
          { scale: view.scale / RENDER_SCALE },
        ],
      };
    }),
    readView,
    zoomBy: (factor: number) => moveTo({ ...readView(), scale: clampScale(scale.value * factor) }),
    reset: () => moveTo({ translateX: 0, translateY: 0, scale: SCALE_MIN }),
  };
}
