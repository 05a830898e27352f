import { createTypedDrafts } from '@/platform/session/createTypedDrafts';

/** What the player is writing, by the story's session. */
export const turnDrafts = createTypedDrafts({ text: '' });
