import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { type LayoutChangeEvent, type LayoutRectangle, useWindowDimensions } from 'react-native';
import { create } from 'zustand';
import {
  isRootCoveredByOverlay,
  useOverlayCoveringStore,
} from '../covering/useOverlayCoveringStore';

type TitleRoom = Pick<LayoutRectangle, 'x' | 'width'>;

/** The default margin beside a title. Fits the back button, an action or the editor's button. */
const USUAL_MARGIN = 76;

const useTitleRoomStore = create<{ rooms: readonly TitleRoom[] }>()(() => ({ rooms: [] }));

/**
 * Returns the `onLayout` for the title of a header with several actions. While its page is in
 * front, toasts over the title stay between these and the back button.
 */
export function useTitleRoom() {
  const isInFront = useIsFocused();
  const [room, setRoom] = useState<TitleRoom | null>(null);
  useEffect(() => {
    if (!isInFront || !room) return;
    useTitleRoomStore.setState(({ rooms }) => ({ rooms: [...rooms, room] }));
    return () =>
      useTitleRoomStore.setState(({ rooms }) => ({
        rooms: rooms.filter((other) => other !== room),
      }));
  }, [isInFront, room]);
  return ({ nativeEvent }: LayoutChangeEvent) => setRoom(nativeEvent.layout);
}

/** Returns the space for a toast over the title. */
export function useRoomInFront() {
  const window = useWindowDimensions();
  const measured = useTitleRoomStore(({ rooms }) => rooms.at(-1));
  const isCovered = useOverlayCoveringStore(isRootCoveredByOverlay);
  const usual = { x: USUAL_MARGIN, width: window.width - 2 * USUAL_MARGIN };
  const { x, width } = (!isCovered && measured) || usual;
  return { width, marginLeft: x, marginRight: window.width - x - width };
}
