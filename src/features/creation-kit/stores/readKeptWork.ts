import { isPlainObject } from '@/shared/util/values';
import type { OpenDraft } from './createDraftShelf';

const isDraft = (value: unknown) => isPlainObject(value) && isPlainObject(value.userFields);

/** A work that the device has kept; null for what no editor could show. */
export const readKeptWork = <Work extends OpenDraft>(kept: Work): Work | null =>
  isDraft(kept?.draft) && isDraft(kept.saved) ? kept : null;
