import { createSendableDrafts } from '@/platform/session/createSendableDrafts';
import type { CommentRecord } from '@/shared/social/comment';

type CommentDraft = {
  text: string;
  replyingTo?: CommentRecord;
  /** Whether the input field is to be focused, if necessary after a sign-in. */
  isFieldWanted?: boolean;
};

/** Unsent comments by the id of their post. */
export const commentDrafts = createSendableDrafts<CommentDraft>({ text: '' });
