import type { PostRecord } from '@/shared/social/post';
import { createEventChannel, useEventChannel } from '@/ui/hooks/eventChannel';

export type PostChange = {
  postId: string;
  /** The current version of the post, or null if it was deleted. */
  post: PostRecord | null;
};

const postChanges = createEventChannel<PostChange>();

/** Notifies all pages that show posts when one is published, changed or deleted. */
export const notifyPostChange = postChanges.emit;

/** Calls `onChange` whenever a post changes, even on a covered page. */
export function usePostChanges(onChange: (change: PostChange) => void): void {
  useEventChannel(postChanges, onChange);
}
