import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { type LayoutChangeEvent, type LayoutRectangle, useWindowDimensions } from 'react-native';
import { create } from 'zustand';
import {
  isRootCoveredByOverlay,
  useOverlayCoveringStore,
} from '../covering/useOverlayCoveringStore';

type TitleArea = Pick<LayoutRectangle, 'x' | 'width'>;

/** The default margin beside a title. Fits the back button, an action or the editor's button. */
const USUAL_MARGIN = 76;

const useTitleAreaStore = create<{ areas: readonly TitleArea[] }>()(() => ({ areas: [] }));

/**
 * Returns the `onLayout` for the title of a header with several actions. While its page is in
 * front, toasts are as wide as the title and don't cover the buttons.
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

/** Returns the space for a toast over the title. */
export function useToastSpace() {
  const window = useWindowDimensions();
  const measured = useTitleAreaStore(({ areas }) => areas.at(-1));
  const isCovered = useOverlayCoveringStore(isRootCoveredByOverlay);
  const usual = { x: USUAL_MARGIN, width: window.width - 2 * USUAL_MARGIN };
  const { x, width } = (!isCovered && measured) || usual;
  return { width, marginLeft: x, marginRight: window.width - x - width };
}
