import { isRunning, useIsRunning, whileRunning } from '@/features/creation-kit/session/running';
import { registerKeeper } from '@/features/creation-kit/stores/createDraftShelf';
import { isSameWork } from '@/features/creation-kit/stores/isSameWork';
import { apiChatGetBlueprintAgentList } from '@/features/works/api';
import { amongNew } from '@/platform/server/amongNew';
import { createTurns } from '@/platform/server/createTurns';
import {
  type CreationBlueprintDraft,
  PendingReviewVersionStatus,
} from '@/shared/creation/blueprint';
import type { CreationDraft } from '@/shared/creation/types';
import { DiscoveryListScope } from '@/shared/works/lists';
import {
  apiCreationCreateBlueprint,
  apiCreationGetDraft,
  apiCreationPublish,
  apiCreationSaveDraft,
} from './api';

export type WorkToWrite = {
  draft: CreationDraft;
  /** Of the draft store; an editor with a draft of its own takes a `nextOpeningNumber()`. */
  workKey: number;
  targetUserId?: string | null;
  /**
   * Told at once, so that whatever fails next is tried again on this work. It may hold the text of an
   * earlier try only, and not the draft yet.
   */
  onCreated?: (targetUserId: string, holdsDraft: boolean) => void;
};

/**
 * A page can be left and opened again while it still saves. By work: two first saves at once would
 * make two works.
 */
export const inTurn = createTurns<number>();

const nameSave = (workKey: number) => `save work ${workKey}`;
const namePublish = (workKey: number) => `publish work ${workKey}`;

// Opened anew under another key, it could be written a second time meanwhile.
registerKeeper(({ workKey }) => isRunning(nameSave(workKey)) || isRunning(namePublish(workKey)));

/** What is being written of a work, whichever page has begun it. */
export function useWorkWrites(workKey: number) {
  return {
    saving: useIsRunning(nameSave(workKey)),
    publishing: useIsRunning(namePublish(workKey)),
  };
}

const createdWorks = new Map<number, string>();
/** What was sent to make the work, which goes on being written after a try without an answer. */
const sentDrafts = new Map<number, CreationDraft[]>();

async function createWork({ draft, workKey }: WorkToWrite) {
  const sent = [...(sentDrafts.get(workKey) ?? []), draft];
  sentDrafts.set(workKey, sent);
  let holdsDraft = true;
  const answer = await apiCreationCreateBlueprint(
    { bodyParams: { creationDraft: draft } },
    {
      wish: `work ${workKey}`,
      ifLost: amongNew({
        read: async (options) => {
          const params = { scope: DiscoveryListScope.MyCreations, agentMode: 'all' } as const;
          return (await apiChatGetBlueprintAgentList({ params }, options)).items;
        },
        idOf: ({ user_id }) => user_id,
        find: async (works, options) => {
          for (const { user_id } of works) {
            const work = await apiCreationGetDraft({ params: { targetUserId: user_id } }, options);
            if (!sent.some((one) => isSameWork(one, work.draft))) continue;
            holdsDraft = isSameWork(draft, work.draft);
            return { creatingUserId: user_id };
          }
          return null;
        },
      }),
    },
  );
  if (!answer?.creatingUserId) throw new Error('作品未能创建，请重试');
  sentDrafts.delete(workKey);
  return { holdsDraft, targetUserId: String(answer.creatingUserId) };
}

/** Saves the draft into its work, which is made when there is none. Gives the work's id. */
export function saveWork(work: WorkToWrite): Promise<string> {
  const write = async () => {
    const { targetUserId, holdsDraft } = await ensureWork(work);
    if (!holdsDraft) {
      await apiCreationSaveDraft({ params: { targetUserId }, bodyParams: { draft: work.draft } });
    }
    return targetUserId;
  };
  return whileRunning(nameSave(work.workKey), () => inTurn(work.workKey, write));
}

export type CreationPublishResult = { targetUserId: string; submittedForReview: boolean };

export function publishWork(work: WorkToWrite): Promise<CreationPublishResult> {
  const write = async () => {
    const { targetUserId, isNew } = await ensureWork(work);
    const params = { targetUserId };
    const answer = await apiCreationPublish(
      { params, bodyParams: { draft: work.draft } },
      {
        patience: 'long',
        ifLost: amongNew({
          read: async (options) => listVersions(await apiCreationGetDraft({ params }, options)),
          idOf: ({ id }) => id,
          knownIds: isNew ? [] : undefined,
          find: ([version]) => version,
        }),
      },
    );
    return { targetUserId, submittedForReview: Boolean(answer?.submitted_for_review) };
  };
  return whileRunning(namePublish(work.workKey), () => inTurn(work.workKey, write));
}

/**
 * What publishes have come to. The one in review keeps its id when it goes live; a rejected one may
 * hand its id on to the next.
 */
function listVersions({
  current_version_id: live,
  pending_review_version_id: submitted,
  pending_review_version_status: status,
}: CreationBlueprintDraft) {
  const isInReview = submitted && status === PendingReviewVersionStatus.Pending;
  return [
    ...(isInReview ? [{ id: submitted, submitted_for_review: true }] : []),
    ...(live ? [{ id: live, submitted_for_review: false }] : []),
  ];
}

async function ensureWork(work: WorkToWrite) {
  const known = work.targetUserId || createdWorks.get(work.workKey);
  if (known) return { targetUserId: known, holdsDraft: false, isNew: false };
  const { targetUserId, holdsDraft } = await createWork(work);
  createdWorks.set(work.workKey, targetUserId);
  work.onCreated?.(targetUserId, holdsDraft);
  return { targetUserId, holdsDraft, isNew: true };
}
