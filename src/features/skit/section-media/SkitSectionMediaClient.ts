import { findMessage } from '@/features/conversation/sync/findMessage';
import { trackClearing } from '@/features/sessions/stores/useChatListStore';
import { isRefused, isSignedOutError } from '@/platform/server/ApiClientError';
import { makeQuietOptions, type ReadOptions } from '@/platform/server/readOptions';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import {
  ChatMessageType,
  type SkitSectionMedia,
  type SkitSectionMediaKind,
  SkitSectionMediaStatus,
  toSectionMediaKind,
} from '@/shared/chat/message-content';
import { type ChatMessage, isStored } from '@/shared/chat/message-list';
import type {
  SkitMediaGenerateRequest,
  SkitMediaTaskResult,
  SkitSectionMediaKey,
} from '@/shared/chat/skit-records';
import { generateShortId } from '@/shared/ids';
import { apiSkitMediaDeleteMedia, apiSkitMediaGenerate, apiSkitMediaGetTask } from './api';
import { pollUntilDone } from './pollUntilDone';
import {
  applyFocusedServerSectionMedia,
  findSectionMedia,
  hasPendingSectionMedia,
  listSectionMediasFromMessage,
  omitSectionMediaById,
  upsertOptimisticSectionMediaPending,
  upsertSectionMedia,
} from './sectionMedias';
import {
  changeSectionMedias,
  findSection,
  makeSectionMatcher,
  toSectionKey,
} from './sectionMessages';

const { Pending, Failed } = SkitSectionMediaStatus;

type Poll = <Result>(request: () => Promise<Result | undefined>) => Promise<Result>;

type GenerateItemArgs = Omit<SkitMediaGenerateRequest, 'message_id' | 'media_id'> & {
  message: ChatMessage;
  /** The id of a failed item that the new one replaces. */
  media_id?: string;
  /** Called once the server has the item. */
  onAccepted?: () => void;
};

/**
 * Generates images and videos for story sections. If a response is lost, the client checks whether
 * the section has the item, so that nothing is generated twice. Polling continues after the page
 * closes, but not after sign-out.
 */
export const SkitSectionMediaClient = {
  generateItem,
  isGeneratingItem,
  resumeFromMessages,
  deleteMedia,
};

type PendingItem = Pick<SkitSectionMediaKey, 'message_id'> & { kind: SkitSectionMediaKind };

/** The items that are being awaited, by id. Sign-out replaces the map, which ends their polling. */
let pendingItems = new Map<string, PendingItem>();

registerUserScopedReset(() => {
  pendingItems = new Map();
});

/** Also checks `pendingItems`, because a stale poll can remove a new item from the section. */
function isGeneratingItem(message: ChatMessage, kind: SkitSectionMediaKind): boolean {
  const medias = listSectionMediasFromMessage(message);
  const isRequested = [...pendingItems].some(
    ([mediaId, item]) =>
      item.kind === kind &&
      makeSectionMatcher(item.message_id)(message) &&
      !findSectionMedia(medias, mediaId),
  );
  return isRequested || hasPendingSectionMedia(medias, kind);
}

/**
 * Keeps the item in `pendingItems` while `work` runs. If `work` fails and the section has been
 * deleted, returns null.
 */
async function trackPendingItem<Result>(
  { session_id, message_id, media_id }: SkitSectionMediaKey,
  { section, kind }: { section: ChatMessage; kind: SkitSectionMediaKind },
  work: (poll: Poll) => Promise<Result>,
): Promise<Result | null> {
  const userItems = pendingItems;
  const isCleared = trackClearing(session_id);
  userItems.set(media_id, { message_id, kind });
  try {
    return await work((request) => pollUntilDone(request, () => userItems === pendingItems));
  } catch (error) {
    if (isSignedOutError(error)) throw error;
    if (isCleared()) return null;
    // The server refuses to return the messages of a deleted story.
    const stored = await findMessage(session_id, section, makeQuietOptions()).catch((failure) =>
      isRefused(failure) ? null : undefined,
    );
    if (stored === null) return null;
    throw error;
  } finally {
    userItems.delete(media_id);
  }
}

/** Generates an item and returns the result. The item stays pending until its outcome is known. */
async function generateItem({
  message,
  media_id = generateShortId(16),
  onAccepted,
  ...input
}: GenerateItemArgs): Promise<SkitMediaTaskResult | null> {
  const key = { ...toSectionKey(input.session_id, message), media_id };
  const section = findSection(key);
  if (!section) throw new Error('写回 section_medias 时未找到对应消息');
  const previous = findSectionMedia(listSectionMediasFromMessage(section), media_id);
  changeSectionMedias(key, (medias) =>
    upsertOptimisticSectionMediaPending(medias, { ...input, media_id }),
  );

  return trackPendingItem(key, { section, kind: input.kind }, async (poll) => {
    let response: SkitMediaTaskResult;
    try {
      response = await apiSkitMediaGenerate(
        { bodyParams: { ...input, ...key } },
        {
          patience: 'longest',
          waitForOutcome: true,
          requiredField: 'status',
          ifLost: async (options) => {
            const item = await findAtServer(key, section, options);
            // On a retry, a failed item may be from the earlier attempt, so it doesn't count.
            return item && !(previous && item.status === Failed) && toResult(item);
          },
        },
      );
      applyServerItem(key, response);
      onAccepted?.();
    } catch (error) {
      if (isSignedOutError(error)) throw error;
      changeSectionMedias(key, (medias) =>
        previous ? upsertSectionMedia(medias, previous) : omitSectionMediaById(medias, media_id),
      );
      throw error;
    }
    return waitForResult(key, response, poll);
  });
}

/**
 * Waits for the pending items of these messages and returns their results. Skips items that are
 * already awaited.
 */
async function resumeFromMessages(
  sessionId: string,
  messages: readonly ChatMessage[],
): Promise<SkitMediaTaskResult[]> {
  const results = await Promise.all(
    collectPendings(messages)
      .filter(({ media_id }) => !pendingItems.has(media_id))
      .map(({ message, media_id, item }) => {
        const key = { ...toSectionKey(sessionId, message), media_id };
        const kind = toSectionMediaKind(item.type);
        return trackPendingItem(key, { section: message, kind }, async (poll) => {
          if (item.task_id) return waitForResult(key, toResult(item), poll);
          // The request for an item without a task id got no response, so the server may not have
          // the item.
          const found = await poll(() => findAtServer(key, message));
          changeSectionMedias(key, (medias) =>
            found ? upsertSectionMedia(medias, found) : omitSectionMediaById(medias, media_id),
          );
          return found && waitForResult(key, toResult(found), poll);
        });
      }),
  );
  return results.filter((result) => result !== null);
}

function collectPendings(messages: readonly ChatMessage[]) {
  return messages.flatMap((message) => {
    if (message.content.type !== ChatMessageType.UserOrAgentMessage || !isStored(message)) {
      return [];
    }
    return (message.content.section_medias ?? []).flatMap((item) =>
      item.status === Pending && item.media_id ? [{ message, media_id: item.media_id, item }] : [],
    );
  });
}

/** Removes the item immediately, and restores it in its place if the deletion fails. */
async function deleteMedia(key: SkitSectionMediaKey): Promise<void> {
  const section = findSection(key);
  const medias = section ? listSectionMediasFromMessage(section) : [];
  const item = findSectionMedia(medias, key.media_id);
  if (!section || !item) return;
  changeSectionMedias(key, (now) => omitSectionMediaById(now, key.media_id));
  try {
    await apiSkitMediaDeleteMedia(
      { bodyParams: key },
      { isDone: async (options) => !(await findAtServer(key, section, options)) },
    );
  } catch (error) {
    if (isSignedOutError(error)) throw error;
    changeSectionMedias(key, (now) => upsertSectionMedia(now, item, medias.indexOf(item)));
    throw error;
  }
}

async function waitForResult(
  key: SkitSectionMediaKey,
  response: SkitMediaTaskResult,
  poll: Poll,
): Promise<SkitMediaTaskResult> {
  const { status, task_id } = response;
  if (status !== Pending) return response;
  if (!task_id) throw new Error('媒体任务缺少 task_id');
  const final = await poll(async () => {
    const result = await apiSkitMediaGetTask({ params: { ...key, task_id } });
    return result.status === Pending ? undefined : result;
  });
  if (!findSectionMedia(final.section_medias, key.media_id)) {
    // The item was deleted on another device in the meantime.
    changeSectionMedias(key, (medias) => omitSectionMediaById(medias, key.media_id));
  }
  applyServerItem(key, final);
  return final;
}

/** Applies the server's version of the item. Does nothing if the section is no longer loaded. */
function applyServerItem(key: SkitSectionMediaKey, { section_medias }: SkitMediaTaskResult): void {
  changeSectionMedias(key, (medias) =>
    applyFocusedServerSectionMedia(medias, section_medias, key.media_id),
  );
}

async function findAtServer(
  { session_id, media_id }: SkitSectionMediaKey,
  section: ChatMessage,
  options: ReadOptions = { silentError: true },
): Promise<SkitSectionMedia | null> {
  const stored = await findMessage(session_id, section, options);
  return (stored && findSectionMedia(listSectionMediasFromMessage(stored), media_id)) ?? null;
}

function toResult(item: SkitSectionMedia): SkitMediaTaskResult {
  const { status, task_id, type, error_message } = item;
  const kind = toSectionMediaKind(type);
  return { status, task_id, kind, section_medias: [item], error_message };
}
