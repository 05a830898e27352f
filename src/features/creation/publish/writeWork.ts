import type { DraftSource } from '@/features/creation-kit/session/captureOpening';
import { trackRunning, useIsRunning } from '@/features/creation-kit/session/running';
import type { OpenDraft } from '@/features/creation-kit/stores/createDraftShelf';
import { getWorkFingerprint, isSameAuthorText } from '@/features/creation-kit/stores/isSameText';
import { apiChatGetBlueprintAgentList } from '@/features/works/api';
import { useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { workWriteEvents } from '@/features/works/workWriteEvents';
import { ApiClientError, isSignedOutError } from '@/platform/server/ApiClientError';
import { createWriteQueue } from '@/platform/server/createWriteQueue';
import { findNewEntry } from '@/platform/server/findNewEntry';
import { isRefusedAsDeleted } from '@/platform/server/isRefusedAsDeleted';
import { makeQuietOptions } from '@/platform/server/readOptions';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import {
  type CreationBlueprintDraft,
  PendingReviewVersionStatus,
} from '@/shared/creation/blueprint';
import type { CreationDraft } from '@/shared/creation/types';
import { DiscoveryListScope } from '@/shared/works/lists';
import { isWorkDeleted } from '../delete-work/isWorkDeleted';
import {
  apiCreationCreateBlueprint,
  apiCreationGetDraft,
  apiCreationPublish,
  apiCreationSaveDraft,
} from './api';
import { assertNewest, NotSentError, prepareDraftReceiver } from './assertNewest';
import { sendText } from './sendText';
import { renewPublishMeta } from './useCreationPublishMeta';

export type WorkToWrite = {
  draft: CreationDraft;
  /** Identifies the work on this device, even before the server has assigned an id. */
  workKey: number;
  targetUserId?: string | null;
  /** Records the progress of the write on this device. */
  record: {
    /** The draft store that holds the work. Missing for a work made from a cast member. */
    store?: DraftSource;
    /** The stored progress from before this write. */
    state: Partial<Pick<OpenDraft, 'unansweredSaves' | 'worksBefore'>>;
    /**
     * Called before the text is sent. The returned function receives whether the server saved the
     * text. It isn't called while that is unknown.
     */
    startSaving: () => (isSaved: boolean) => void;
    /** Called before a new work is first sent. Receives the ids of the author's newest works. */
    setWorksBefore: (ids: readonly string[]) => void;
    /**
     * Receives the id as soon as the work exists, so that a retry after a failure doesn't create
     * the work again.
     */
    setTargetUserId: (targetUserId: string) => void;
  };
};

/**
 * Runs the writes of each work one after another. Otherwise, a user who reopens the page during the
 * first save could create the work twice.
 */
export const queueWrite = createWriteQueue<number>();

const getSaveName = (workKey: number) => `save work ${workKey}`;
const getPublishName = (workKey: number) => `publish work ${workKey}`;

/** Returns whether a work is being saved or published, no matter which page started it. */
export function useWorkWrites(workKey: number) {
  return {
    saving: useIsRunning(getSaveName(workKey)),
    publishing: useIsRunning(getPublishName(workKey)),
  };
}

/** Runs a step that follows a publish. The work's editor stays locked until it has ended. */
export const continuePublish = <Result>(
  workKey: number,
  step: () => Promise<Result>,
): Promise<Result> => trackRunning(getPublishName(workKey), step);

const createdIds = new Map<number, string>();
registerOtherUserReset(() => createdIds.clear());

/** Creates the work. Also returns its text, which may come from an earlier attempt. */
async function createWork({ draft, workKey, record }: WorkToWrite) {
  const { unansweredSaves = [], worksBefore } = record.state;
  // The author may have edited the text since an earlier attempt.
  const sentTexts = [...unansweredSaves.map(({ text }) => text), getWorkFingerprint(draft)];
  let savedDraft = draft;
  const response = await apiCreationCreateBlueprint(
    { bodyParams: { creationDraft: draft } },
    {
      operationKey: `work ${workKey}`,
      requiredField: 'creatingUserId',
      ifLost: findNewEntry({
        read: async (options) => {
          const params = { scope: DiscoveryListScope.MyCreations, agentMode: 'all' } as const;
          return (await apiChatGetBlueprintAgentList({ params }, options)).items;
        },
        idOf: ({ user_id }) => user_id,
        // If the app was closed before the first attempt got a response, the work may already
        // exist. The stored ids and time then help to find it.
        ...(worksBefore &&
          unansweredSaves.length > 0 && {
            knownIds: worksBefore,
            sentAt: unansweredSaves.at(-1)?.at,
          }),
        onKnownIds: (ids) => record.setWorksBefore(ids),
        find: async (works, options) => {
          // A newer work may have the same text, so the search starts with the oldest one. It skips
          // works that this device has created in the meantime.
          for (const { user_id } of [...works].reverse()) {
            const work = await apiCreationGetDraft({ params: { targetUserId: user_id } }, options);
            if ([...createdIds.values()].includes(user_id)) continue;
            if (!sentTexts.includes(getWorkFingerprint(work.draft))) continue;
            savedDraft = work.draft;
            return { creatingUserId: user_id };
          }
          return null;
        },
      }),
    },
  );
  // Counts as a lost response, so that the text stays in `unansweredSaves`. The work may exist.
  if (!response?.creatingUserId) throw new ApiClientError('作品未能创建，请重试');
  return { savedDraft, targetUserId: String(response.creatingUserId) };
}

/**
 * Checks the saved draft before it is overwritten. Returns true if the work was deleted and has to
 * be created again. Throws a `NotSentError` if the text must not be sent.
 */
async function mustCreateAgain(
  workId: string,
  { draft, workKey, record }: WorkToWrite,
): Promise<boolean> {
  const params = { targetUserId: workId };
  let saved: CreationDraft;
  try {
    saved = (await apiCreationGetDraft({ params }, makeQuietOptions())).draft;
  } catch (error) {
    if (isSignedOutError(error)) throw error; // the save would be sent in the next user's name
    // Other failures are ignored here. If they persist, the save that follows reports them.
    if (!(await isRefusedAsDeleted(error, (options) => isWorkDeleted(workId, options)))) {
      return false;
    }
    // A work that was deleted on this device must not be created again. A work made from a cast
    // member may, because the member still exists in its story.
    const isDeletedHere = useDeletedWorksStore.getState().deletedIds.has(workId);
    if (isDeletedHere && record.store) throw new NotSentError();
    // Reads may not find a work yet that was just created. Only a refused save proves that it is
    // gone. A lost response isn't checked, because that would take another read.
    if (!createdIds.has(workKey)) return true;
    const options = { ...makeQuietOptions(), ifLost: undefined };
    const saving = sendText(record.startSaving, () =>
      apiCreationSaveDraft({ params, bodyParams: { draft } }, options),
    );
    return saving.then(
      () => false,
      (failure) => failure.kind === 'refused',
    );
  }
  if (record.store) assertNewest({ store: record.store, workId, workKey }, saved);
  return false;
}

async function ensureWork(work: WorkToWrite) {
  const knownId = createdIds.get(work.workKey) ?? work.targetUserId;
  if (knownId && !(await mustCreateAgain(knownId, work))) {
    return { targetUserId: knownId, isDraftSaved: false, isNew: false };
  }
  const { draft, workKey, record } = work;
  const { targetUserId, savedDraft } = await sendText(
    record.startSaving,
    () => createWork(work),
    (created) => isSameAuthorText(created.savedDraft, draft),
  );
  createdIds.set(workKey, targetUserId);
  record.setTargetUserId(targetUserId);
  const isDraftSaved = isSameAuthorText(savedDraft, draft);
  if (!isDraftSaved) record.store?.getState().receiveSaved(targetUserId, savedDraft);
  return { targetUserId, isDraftSaved, isNew: true };
}

function queueWorkWrite<Result>(
  name: string,
  { workKey, targetUserId, record }: WorkToWrite,
  write: () => Promise<Result>,
): Promise<Result> {
  const running = trackRunning(name, () => queueWrite(workKey, write));
  const renew = (isSaved: boolean) => {
    // After a failure, the list would often fail to reload, too. Its message would then replace the
    // one about the save.
    if (isSaved) workWriteEvents.emit();
    const workId = createdIds.get(workKey) ?? targetUserId;
    const store = record.store;
    if (!workId || !store) return;
    // After a successful write, the text that the server returns becomes the saved one. After a
    // failure, it is ignored here, because the next save loads it anyway.
    const prepareReceiver = () => prepareDraftReceiver({ store, workId, workKey });
    void renewPublishMeta(workId, isSaved ? prepareReceiver : undefined);
  };
  running.then(
    () => renew(true),
    () => renew(false),
  );
  return running;
}

/** Saves the draft, and creates its work if necessary. Returns the work's id. */
export function saveWork(work: WorkToWrite): Promise<string> {
  return queueWorkWrite(getSaveName(work.workKey), work, async () => {
    const { targetUserId, isDraftSaved } = await ensureWork(work);
    const saved = { params: { targetUserId }, bodyParams: { draft: work.draft } };
    if (!isDraftSaved) await sendText(work.record.startSaving, () => apiCreationSaveDraft(saved));
    return targetUserId;
  });
}

export type CreationPublishResult = { targetUserId: string; submittedForReview: boolean };

export function publishWork(work: WorkToWrite): Promise<CreationPublishResult> {
  return queueWorkWrite(getPublishName(work.workKey), work, async () => {
    const { targetUserId, isNew } = await ensureWork(work);
    if (isNew) workWriteEvents.emit(); // already now, because the publish can still fail
    const params = { targetUserId };
    const response = await sendText(work.record.startSaving, () =>
      apiCreationPublish(
        { params, bodyParams: { draft: work.draft } },
        {
          patience: 'long',
          ifLost: findNewEntry({
            read: async (options) => listVersions(await apiCreationGetDraft({ params }, options)),
            idOf: ({ id }) => id,
            knownIds: isNew ? [] : undefined,
            find: ([version]) => version,
          }),
        },
      ),
    );
    return { targetUserId, submittedForReview: Boolean(response?.submitted_for_review) };
  });
}

/**
 * Lists the live version and the one in review, so that a new version can be recognised by its id.
 * A version keeps its id when it goes live. A rejected version is left out, because the next
 * submitted version may reuse its id.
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
