import {
  useCompetingGestures,
  usePanGesture,
  usePinchGesture,
  useSimultaneousGestures,
  useTapGesture,
} from 'react-native-gesture-handler';
import { clamp, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useClosingTap } from '../useClosingTap';

export type Size = { width: number; height: number };

type ImagePagerOptions = {
  pageSize: Size;
  pageCount: number;
  shownIndex: number;
  /** The natural size of the shown image, once it has loaded. */
  naturalSize?: Size;
  onPageChange: (index: number) => void;
  onClose: () => void;
};

const DEFAULT_MAX_ZOOM = 3;
const UNNOTICED_ZOOM = 1.1;
/** A fling counts as if the finger had moved on for this time at its final speed. */
const FLING_SECONDS = 0.2;
const NO_OVERSHOOT = { overshootClamping: true };

/**
 * Handles the gestures. One finger turns pages, pulls the image away to close the pager or moves a
 * zoomed image. Two fingers zoom.
 */
export function useImagePager({
  pageSize,
  pageCount,
  shownIndex,
  naturalSize = pageSize,
  onPageChange,
  onClose,
}: ImagePagerOptions) {
  const position = useSharedValue(shownIndex);
  const pull = useSharedValue(0);
  const axis = useSharedValue<'x' | 'y' | null>(null);
  const zoom = useSharedValue(1);
  const offsetX = useSharedValue(0);
  const offsetY = useSharedValue(0);

  const fit = Math.min(pageSize.width / naturalSize.width, pageSize.height / naturalSize.height);
  const maxZoom = Math.max(DEFAULT_MAX_ZOOM, 1 / fit);

  const moveTo = (x: number, y: number) => {
    'worklet';
    const limitX = Math.max(0, (naturalSize.width * fit * zoom.value - pageSize.width) / 2);
    const limitY = Math.max(0, (naturalSize.height * fit * zoom.value - pageSize.height) / 2);
    offsetX.value = clamp(x, -limitX, limitX);
    offsetY.value = clamp(y, -limitY, limitY);
  };

  const pan = usePanGesture({
    maxPointers: 1,
    onActivate: () => {
      axis.value = null;
    },
    onUpdate: ({ changeX, changeY, translationX, translationY }) => {
      const difference = Math.abs(translationX) - Math.abs(translationY);
      if (difference !== 0) axis.value ??= difference > 0 ? 'x' : 'y';
      if (zoom.value > 1) {
        moveTo(offsetX.value + changeX, offsetY.value + changeY);
      } else if (axis.value === 'x') {
        const isPastEnd = position.value < 0 || position.value > pageCount - 1;
        position.value -= changeX / pageSize.width / (isPastEnd ? 3 : 1);
      } else if (axis.value === 'y') {
        pull.value += changeY;
      }
    },
    onDeactivate: ({ velocityX, velocityY }) => {
      if (zoom.value > 1) return;
      if (axis.value === 'y') {
        const isSwipedAway = Math.abs(pull.value + velocityY * FLING_SECONDS) > pageSize.height / 4;
        if (isSwipedAway) scheduleOnRN(onClose);
        else pull.value = withSpring(0, NO_OVERSHOOT);
        return;
      }
      const aimed = Math.round(position.value - (velocityX * FLING_SECONDS) / pageSize.width);
      const next = clamp(clamp(aimed, shownIndex - 1, shownIndex + 1), 0, pageCount - 1);
      position.value = withSpring(next, NO_OVERSHOOT);
      if (next !== shownIndex) scheduleOnRN(onPageChange, next);
    },
  });

  const pinch = usePinchGesture({
    onUpdate: ({ scaleChange, focalX, focalY }) => {
      const zoomBefore = zoom.value;
      zoom.value = clamp(zoomBefore * scaleChange, 1, maxZoom);
      // Keeps the point between the fingers in place.
      const growth = zoom.value / zoomBefore;
      const x = focalX - pageSize.width / 2;
      const y = focalY - pageSize.height / 2;
      moveTo(x - (x - offsetX.value) * growth, y - (y - offsetY.value) * growth);
    },
    onDeactivate: () => {
      if (zoom.value > UNNOTICED_ZOOM) return;
      zoom.value = 1;
      moveTo(0, 0);
    },
  });

  const closeByTap = useClosingTap(onClose);
  const tap = useTapGesture({
    maxDistance: 10, // otherwise, a quick drag with two fingers is a tap
    onActivate: () => scheduleOnRN(closeByTap),
  });

  return {
    gesture: useCompetingGestures(useSimultaneousGestures(pan, pinch), tap),
    backdropStyle: useAnimatedStyle(() => ({
      opacity: 1 - Math.abs(pull.value) / pageSize.height,
    })),
    rowStyle: useAnimatedStyle(() => ({
      transform: [{ translateX: -position.value * pageSize.width }, { translateY: pull.value }],
    })),
    shownPageStyle: useAnimatedStyle(() => ({
      transform: [
        { translateX: offsetX.value },
        { translateY: offsetY.value },
        { scale: zoom.value },
      ],
    })),
  };
}
