import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { type LayoutChangeEvent, type LayoutRectangle, useWindowDimensions } from 'react-native';
import { create } from 'zustand';
import {
  isRootCoveredByOverlay,
  useOverlayCoveringStore,
} from '../covering/useOverlayCoveringStore';

type TitleArea = Pick<LayoutRectangle, 'x' | 'width'>;

/** The default margin beside a title. Fits the back button or one action. */
const USUAL_MARGIN = 76;

const useTitleAreaStore = create<{ areas: readonly TitleArea[] }>()(() => ({ areas: [] }));

/**
 * Measures a header's title, so that a toast over the title doesn't cover the buttons. Returns the
 * `onLayout` for the title.
 */
export function useTitleSpace() {
  const isInFront = useIsFocused();
  const [area, setArea] = useState<TitleArea | null>(null);
  useEffect(() => {
    if (!isInFront || !area) return;
    useTitleAreaStore.setState(({ areas }) => ({ areas: [...areas, area] }));
    return () =>
      useTitleAreaStore.setState(({ areas }) => ({
        areas: areas.filter((other) => other !== area),
      }));
  }, [isInFront, area]);
  return ({ nativeEvent }: LayoutChangeEvent) => setArea(nativeEvent.layout);
}

/** Returns the width and the margins of a toast over the title. */
export function useToastSpace() {
  const window = useWindowDimensions();
  const measured = useTitleAreaStore(({ areas }) => areas.at(-1));
  const isCovered = useOverlayCoveringStore(isRootCoveredByOverlay);
  const usual = { x: USUAL_MARGIN, width: window.width - 2 * USUAL_MARGIN };
  const { x, width } = (!isCovered && measured) || usual;
  return { width, marginLeft: x, marginRight: window.width - x - width };
}
