import type { PostRecord } from '@/shared/social/post';
import { createEventChannel, useEventChannel } from '@/ui/hooks/eventChannel';

export type PostChange = {
  postId: string;
  /** The current version of the post, or null if it was deleted. */
  post: PostRecord | null;
};

const postChanges = createEventChannel<PostChange>();

/** Reports a new, changed or deleted post to all callers of `usePostChanges`. */
export const notifyPostChange = postChanges.emit;

/** Calls `onChange` for each reported post, even while another page covers this one. */
export function usePostChanges(onChange: (change: PostChange) => void): void {
  useEventChannel(postChanges, onChange);
}
