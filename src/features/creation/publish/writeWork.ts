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
  /** Of the draft store; an editor with a draft of its own takes a `nextOpeningNumber()`. */
  workKey: number;
  targetUserId?: string | null;
  /** For what the device keeps. */
  record: {
    /** Absent for a member of a cast: its story's store tells nothing of the work that it becomes. */
    store?: DraftSource;
    /** How things stood at the press. */
    held: Partial<Pick<OpenDraft, 'unansweredSaves' | 'worksBefore'>>;
    /** Right before the text goes out; gives what takes the answer, false for a refusal. */
    startSaving: () => (isSaved: boolean) => void;
    /** Of the author's works that were there before the first try. */
    setWorksBefore: (ids: readonly string[]) => void;
    /** Told at once, so that whatever fails next is tried again on this work. */
    setTargetUserId: (targetUserId: string) => void;
  };
};

/**
 * A page can be left and opened again while it still saves. By work: two first saves at once would
 * make two works.
 */
export const inTurn = createTurns<number>();

const nameSave = (workKey: number) => `save work ${workKey}`;
const namePublish = (workKey: number) => `publish work ${workKey}`;

/** What is being written of a work, whichever page has begun it. */
export function useWorkWrites(workKey: number) {
  return {
    saving: useIsRunning(nameSave(workKey)),
    publishing: useIsRunning(namePublish(workKey)),
  };
}

const createdWorks = new Map<number, string>();
/** What was sent to make the work, which goes on being written after a try without an answer. */
const sentTexts = new Map<number, string[]>();

/** Gives the text that the new work holds, which may be that of an earlier try. */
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
        // The app may have been ended before it learned what came of the first try.
        ...(worksBefore &&
          unansweredSaves.length > 0 && {
            knownIds: worksBefore,
            sentAt: unansweredSaves.at(-1)?.at,
          }),
        noteKnown: (ids) => record.setWorksBefore(ids),
        find: async (works, options) => {
          for (const { user_id } of works) {
            // Another work of the same text can have been saved since.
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
 * Asks for what is saved by now, before a text takes its place. True when the work has been deleted
 * elsewhere, so that the text makes another one.
 */
async function isGone(workId: string, { workKey, record }: WorkToWrite): Promise<boolean> {
  const params = { targetUserId: workId };
  let saved: CreationDraft;
  try {
    saved = (await apiCreationGetDraft({ params }, makeReadOptions())).draft;
  } catch (error) {
    // Who can't ask can't save either, and is told by the save.
    if (!(await isRefusedAsGone(error, (options) => isWorkGone(workId, options)))) return false;
    // What was deleted on this device isn't to come back. A member of a cast is there without its work.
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
    // What the server has made of the text is what is saved. A failure leaves that to the next press.
    const awaitDraft = () => awaitSaved({ store, workId, workKey });
    void renewPublishMeta(workId, isSaved ? awaitDraft : undefined);
  };
  answer.then(
    () => renew(true),
    () => renew(false),
  );
  return answer;
}

/** Saves the draft into its work, which is made when there is none. Gives the work's id. */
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
