import { useEffect } from 'react';
import type { PostRecord } from '@/shared/social/post';
import { useNewest } from '@/ui/controls/useNewest';

type PostListener = (confessionId: string, changes: Partial<PostRecord> | null) => void;

const listeners = new Set<PostListener>();

/** Tells the lists further down the stack what has become of a post; null once it is deleted. */
export function tellPostChange(confessionId: string, changes: Partial<PostRecord> | null): void {
  for (const listener of listeners) listener(confessionId, changes);
}

/** For a list of posts: hears what other pages have done to them. */
export function usePostChanges(onChange: PostListener): void {
  const newest = useNewest(onChange);
  useEffect(() => {
    const listener: PostListener = (...change) => newest.current(...change);
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, []);
}
