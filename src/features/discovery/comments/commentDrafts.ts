import { createTypedDrafts } from '@/platform/session/createTypedDrafts';
import type { WorkComment } from '@/shared/works/records';

export type CommentDraft = { text: string; replyingTo?: WorkComment };

/** The comment that is being written, by the work's id. */
export const commentDrafts = createTypedDrafts<CommentDraft>({ text: '' });
