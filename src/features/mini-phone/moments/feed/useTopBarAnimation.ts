import { useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import {
  Extrapolation,
  interpolate,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { resolveMomentsCoverHeight } from '@/features/sessions/appearance/momentsCover';
import { TOP_BAR_HEIGHT } from './topBar';

/** Fades in the bar's background and title as the cover scrolls away. */
export function useTopBarAnimation(topSafeInset: number) {
  const { width } = useWindowDimensions();
  // The scroll offset at which the lower edges of the cover and the bar meet.
  const coverEnd = resolveMomentsCoverHeight(width) - (TOP_BAR_HEIGHT + topSafeInset);
  const fadeRange = [coverEnd - 20, coverEnd];
  const offset = useSharedValue(0);
  const lastOffset = useRef(0);
  const [, rerenderIfChanged] = useState(true);

  const isOnCover = lastOffset.current < coverEnd - 10;
  const followScroll = (y: number) => {
    lastOffset.current = y;
    offset.value = y;
    rerenderIfChanged(y < coverEnd - 10);
  };

  return {
    isOnCover,
    followScroll,
    topBarStyle: useAnimatedStyle(() => ({
      backgroundColor: interpolateColor(offset.value, fadeRange, [
        'rgba(237,237,237,0)',
        'rgba(237,237,237,1)',
      ]),
    })),
    titleStyle: useAnimatedStyle(() => ({
      opacity: interpolate(offset.value, fadeRange, [0, 1], Extrapolation.CLAMP),
    })),
  };
}
