import type { DraftSource } from '@/features/creation-kit/session/captureOpening';
import { useIsRunning, whileRunning } from '@/features/creation-kit/session/running';
import type { OpenDraft } from '@/features/creation-kit/stores/createDraftShelf';
import { isSameWork, readWork } from '@/features/creation-kit/stores/isSameWork';
import { apiChatGetBlueprintAgentList } from '@/features/works/api';
import { useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { amongNew } from '@/platform/server/amongNew';
import { createTurns } from '@/platform/server/createTurns';
import { isRefusedAsGone } from '@/platform/server/isRefusedAsGone';
import { makeReadOptions } from '@/platform/server/readOptions';
import {
  type CreationBlueprintDraft,
  PendingReviewVersionStatus,
} from '@/shared/creation/blueprint';
import type { CreationDraft } from '@/shared/creation/types';
import { DiscoveryListScope } from '@/shared/works/lists';
import { isWorkGone } from '../delete-work/isWorkGone';
import {
  apiCreationCreateBlueprint,
  apiCreationGetDraft,
  apiCreationPublish,
  apiCreationSaveDraft,
} from './api';
import { assertNewest, awaitSaved, NothingSent } from './assertNewest';
import { sendText } from './sendText';
import { renewPublishMeta } from './useCreationPublishMeta';

export type WorkToWrite = {
  draft: CreationDraft;
  /** The key from the draft store. An editor with its own draft uses `nextOpeningNumber()`. */
  workKey: number;
  targetUserId?: string | null;
  /** Stores the progress on this device. */
  record: {
    /** Missing for a cast member, because the story's store doesn't hold the work made from it. */
    store?: DraftSource;
    /** The state at the time of the tap. */
    held: Partial<Pick<OpenDraft, 'unansweredSaves' | 'worksBefore'>>;
    /**
     * Called right before the text is sent. The returned function receives the result, which is
     * false if the server refused the text.
     */
    startSaving: () => (isSaved: boolean) => void;
    /** Receives the ids of the author's works from before the first attempt. */
    setWorksBefore: (ids: readonly string[]) => void;
    /** Called as soon as the work exists, so that a retry after a failure uses it again. */
    setTargetUserId: (targetUserId: string) => void;
  };
};

/**
 * Runs the writes of each work one after another. A page can be left and reopened while it still
 * saves, and two first saves at once would create two works.
 */
export const inTurn = createTurns<number>();

const nameSave = (workKey: number) => `save work ${workKey}`;
const namePublish = (workKey: number) => `publish work ${workKey}`;

/** Returns whether a work is being saved or published, no matter which page started it. */
export function useWorkWrites(workKey: number) {
  return {
    saving: useIsRunning(nameSave(workKey)),
    publishing: useIsRunning(namePublish(workKey)),
  };
}

const createdWorks = new Map<number, string>();
/** All texts sent to create a work, since the author can edit it after an unanswered attempt. */
const sentTexts = new Map<number, string[]>();

/** Creates the work. Returns its text as well, which may be that of an earlier attempt. */
async function createWork({ draft, workKey, record }: WorkToWrite) {
  const { unansweredSaves = [], worksBefore } = record.held;
  const texts = [
    ...(sentTexts.get(workKey) ?? unansweredSaves.map(({ text }) => text)),
    readWork(draft),
  ];
  sentTexts.set(workKey, texts);
  let held = draft;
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
        // The app may have been closed before the first attempt got a response.
        ...(worksBefore &&
          unansweredSaves.length > 0 && {
            knownIds: worksBefore,
            sentAt: unansweredSaves.at(-1)?.at,
          }),
        noteKnown: (ids) => record.setWorksBefore(ids),
        find: async (works, options) => {
          for (const { user_id } of works) {
            // Another work with the same text may have been saved since the first attempt.
            if (worksBefore?.includes(user_id)) continue;
            const work = await apiCreationGetDraft({ params: { targetUserId: user_id } }, options);
            if (!texts.includes(readWork(work.draft))) continue;
            held = work.draft;
            return { creatingUserId: user_id };
          }
          return null;
        },
      }),
    },
  );
  if (!answer?.creatingUserId) throw new Error('作品未能创建，请重试');
  sentTexts.delete(workKey);
  return { held, targetUserId: String(answer.creatingUserId) };
}

/**
 * Checks the saved draft before it is overwritten. Returns true if the work was deleted elsewhere,
 * so that a new one has to be created.
 */
async function isGone(workId: string, { workKey, record }: WorkToWrite): Promise<boolean> {
  const params = { targetUserId: workId };
  let saved: CreationDraft;
  try {
    saved = (await apiCreationGetDraft({ params }, makeReadOptions())).draft;
  } catch (error) {
    // Any other failure will also affect the save that follows, which reports it.
    if (!(await isRefusedAsGone(error, (options) => isWorkGone(workId, options)))) return false;
    // A work that was deleted on this device must not come back. A cast member still exists without
    // its work, so it may be created again.
    const isDeletedHere = useDeletedWorksStore.getState().deletedIds.has(workId);
    if (isDeletedHere && record.store) throw new NothingSent();
    return true;
  }
  if (record.store) assertNewest({ store: record.store, workId, workKey }, saved);
  return false;
}

async function ensureWork(work: WorkToWrite) {
  const known = createdWorks.get(work.workKey) ?? work.targetUserId;
  if (known && !(await isGone(known, work))) {
    return { targetUserId: known, holdsDraft: false, isNew: false };
  }
  const { draft, workKey, record } = work;
  const { targetUserId, held } = await sendText(
    record.startSaving,
    () => createWork(work),
    (made) => isSameWork(made.held, draft),
  );
  createdWorks.set(workKey, targetUserId);
  record.setTargetUserId(targetUserId);
  const holdsDraft = isSameWork(held, draft);
  if (!holdsDraft) record.store?.getState().receiveSaved(targetUserId, held);
  return { targetUserId, holdsDraft, isNew: true };
}

function writeInTurn<Answer>(
  name: string,
  { workKey, targetUserId, record }: WorkToWrite,
  write: () => Promise<Answer>,
): Promise<Answer> {
  const answer = whileRunning(name, () => inTurn(workKey, write));
  const renew = (isSaved: boolean) => {
    const workId = createdWorks.get(workKey) ?? targetUserId;
    const store = record.store;
    if (!workId || !store) return;
    // After a save, the server's version of the text becomes the saved one. After a failure, the
    // next save loads it.
    const awaitDraft = () => awaitSaved({ store, workId, workKey });
    void renewPublishMeta(workId, isSaved ? awaitDraft : undefined);
  };
  answer.then(
    () => renew(true),
    () => renew(false),
  );
  return answer;
}

/** Saves the draft to its work, which is created if it doesn't exist. Returns the work's id. */
export function saveWork(work: WorkToWrite): Promise<string> {
  return writeInTurn(nameSave(work.workKey), work, async () => {
    const { targetUserId, holdsDraft } = await ensureWork(work);
    const saved = { params: { targetUserId }, bodyParams: { draft: work.draft } };
    if (!holdsDraft) await sendText(work.record.startSaving, () => apiCreationSaveDraft(saved));
    return targetUserId;
  });
}

export type CreationPublishResult = { targetUserId: string; submittedForReview: boolean };

export function publishWork(work: WorkToWrite): Promise<CreationPublishResult> {
  return writeInTurn(namePublish(work.workKey), work, async () => {
    const { targetUserId, isNew } = await ensureWork(work);
    const params = { targetUserId };
    const answer = await sendText(work.record.startSaving, () =>
      apiCreationPublish(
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
      ),
    );
    return { targetUserId, submittedForReview: Boolean(answer?.submitted_for_review) };
  });
}

/**
 * Lists the versions that resulted from publishing. A version in review keeps its id when it goes
 * live. Rejected ones are left out, because the next version may reuse their id.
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
