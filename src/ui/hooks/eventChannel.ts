import { useEffect } from 'react';
import { useNewest } from './useNewest';

/** Passes events on to all listeners, such as other pages that show the same record. */
export type EventChannel<Item> = {
  emit: (item: Item) => void;
  listeners: Set<(item: Item) => void>;
};

export function createEventChannel<Item>(): EventChannel<Item> {
  const listeners: EventChannel<Item>['listeners'] = new Set();
  const emit = (item: Item) => {
    for (const listener of listeners) listener(item);
  };
  return { emit, listeners };
}

/** Calls `onEvent` even while another page covers the caller's page. */
export function useEventChannel<Item>(
  { listeners }: EventChannel<Item>,
  onEvent: (item: Item) => void,
): void {
  const newest = useNewest(onEvent);
  useEffect(() => {
    const listener = (item: Item) => newest.current(item);
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, [listeners]);
}
