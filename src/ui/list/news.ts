import { useEffect } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';

/** What a page tells the pages below, whose lists show the same things. */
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

/** Also a page that lies under another one hears the news. */
export function useNews<Item>({ listeners }: News<Item>, onNews: (item: Item) => void): void {
  const newest = useNewest(onNews);
  useEffect(() => {
    const listener = (item: Item) => newest.current(item);
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, [listeners]);
}
