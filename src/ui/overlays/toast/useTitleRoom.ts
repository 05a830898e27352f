import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { type LayoutChangeEvent, type LayoutRectangle, useWindowDimensions } from 'react-native';
import { create } from 'zustand';
import {
  isRootCoveredByOverlay,
  useOverlayCoveringStore,
} from '../covering/useOverlayCoveringStore';

type TitleRoom = Pick<LayoutRectangle, 'x' | 'width'>;

/** Leaves room for "back" and for one action, or for the pill of a full-screen editor. */
const USUAL_MARGIN = 76;

const useTitleRoomStore = create<{ rooms: readonly TitleRoom[] }>()(() => ({ rooms: [] }));

/**
 * The `onLayout` for the title of a head that may have several actions: while its page is in front,
 * toasts keep to the room between them and "back".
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

/** Where a toast may lie over the title. */
export function useRoomInFront() {
  const window = useWindowDimensions();
  const measured = useTitleRoomStore(({ rooms }) => rooms.at(-1));
  const isCovered = useOverlayCoveringStore(isRootCoveredByOverlay);
  const usual = { x: USUAL_MARGIN, width: window.width - 2 * USUAL_MARGIN };
  const { x, width } = (!isCovered && measured) || usual;
  return { width, marginLeft: x, marginRight: window.width - x - width };
}
