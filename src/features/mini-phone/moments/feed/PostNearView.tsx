import type { ReactNode } from 'react';
import { type StoreApi, useStore } from 'zustand';
import { LoadsVideoCoversContext } from '@/features/media/video/VideoCover';

type PostNearViewProps = {
  id: string;
  /** The posts in and near the view. */
  idsNearView: StoreApi<readonly string[]>;
  children: ReactNode;
};

/** Loads a post's video only while the post is in or near the view. */
export function PostNearView({ id, idsNearView, children }: PostNearViewProps) {
  const isNearView = useStore(idsNearView, (ids) => ids.includes(id));
  return <LoadsVideoCoversContext value={isNearView}>{children}</LoadsVideoCoversContext>;
}
