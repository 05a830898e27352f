import { createTypedDrafts } from '@/platform/session/createTypedDrafts';
import type { WorkComment } from '@/shared/works/records';

export type CommentDraft = { text: string; replyingTo?: WorkComment };

/** Unsent comments by the id of their work. */
export const commentDrafts = createTypedDrafts<CommentDraft>({ text: '' });
