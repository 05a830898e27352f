import { useEffect } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';

/** A channel that notifies other pages whose lists show the same records. */
export type News<Item> = {
  tell: (item: Item) => void;
  listeners: Set<(item: Item) => void>;
};

export function createNews<Item>(): News<Item> {
  const listeners: News<Item>['listeners'] = new Set();
  const tell = (item: Item) => {
    for (const listener of listeners) listener(item);
  };
  return { tell, listeners };
}

/** Also listens while another page covers this one. */
export function useNews<Item>({ listeners }: News<Item>, onNews: (item: Item) => void): void {
  const newest = useNewest(onNews);
  useEffect(() => {
    const listener = (item: Item) => newest.current(item);
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, [listeners]);
}
