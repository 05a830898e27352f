import { createSendableDrafts } from '@/platform/session/createSendableDrafts';
import type { CommentRecord } from '@/shared/social/comment';

type CommentDraft = {
  text: string;
  replyingTo?: CommentRecord;
  /** Whether the input field still has to be focused. */
  isFocusRequested?: boolean;
};

/** Unsent comments by the id of their post. */
export const commentDrafts = createSendableDrafts<CommentDraft>({ text: '' });
