import { createSendableDrafts } from '@/platform/session/createSendableDrafts';
import type { CommentRecord } from '@/shared/social/comment';

type CommentDraft = {
  text: string;
  replyingTo?: CommentRecord;
  /** The field takes the focus as soon as it is there, also after a sign-in. */
  isFieldWanted?: boolean;
};

/** The comment that is being written, by the post's id. */
export const commentDrafts = createSendableDrafts<CommentDraft>({ text: '' });
