import { createTurns } from '@/platform/server/createTurns';
import type { CreationDraft } from '@/shared/creation/types';
import { apiCreationCreateBlueprint, apiCreationPublish, apiCreationSaveDraft } from './api';

export type WorkToWrite = {
  draft: CreationDraft;
  /** Of the draft store; an editor with a draft of its own takes a `nextOpeningNumber()`. */
  workKey: number;
  targetUserId?: string | null;
  /** Told at once, so that whatever fails next is tried again on this work. */
  onCreated?: (targetUserId: string) => void;
};

/**
 * A page can be left and opened again while it still saves. By work: two first saves at once would
 * make two works.
 */
const inTurn = createTurns<number>();
const createdWorks = new Map<number, string>();

async function createCreationBlueprint(creationDraft: CreationDraft): Promise<string> {
  const answer = await apiCreationCreateBlueprint({ bodyParams: { creationDraft } });
  if (!answer?.creatingUserId) throw new Error('作品未能创建，请重试');
  return String(answer.creatingUserId);
}

/** Saves the draft into its work, which is made when there is none. Gives the work's id. */
export function saveWork(work: WorkToWrite): Promise<string> {
  return inTurn(work.workKey, async () => {
    const { targetUserId, isNew } = await ensureWork(work);
    if (!isNew) {
      await apiCreationSaveDraft({ params: { targetUserId }, bodyParams: { draft: work.draft } });
    }
    return targetUserId;
  });
}

export type CreationPublishResult = { targetUserId: string; submittedForReview: boolean };

export function publishWork(work: WorkToWrite): Promise<CreationPublishResult> {
  return inTurn(work.workKey, async () => {
    const { targetUserId } = await ensureWork(work);
    const bodyParams = { draft: work.draft };
    const answer = await apiCreationPublish({ params: { targetUserId }, bodyParams });
    return { targetUserId, submittedForReview: Boolean(answer?.submitted_for_review) };
  });
}

async function ensureWork({ draft, workKey, targetUserId, onCreated }: WorkToWrite) {
  const known = targetUserId || createdWorks.get(workKey);
  if (known) return { targetUserId: known, isNew: false };
  const created = await createCreationBlueprint(draft);
  createdWorks.set(workKey, created);
  onCreated?.(created);
  return { targetUserId: created, isNew: true };
}
