import { AppStorage } from '@/platform/storage/AppStorage';
import { getChatStorageKey, STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { toBooleanOrUndefined, toPlainObjectOrUndefined } from '@/shared/util/values';

export type ChatPair = { currentUserId: string; otherUserId: string };

export type ChatState = {
  /** Whether the attachment grid was last left open. */
  expandPlusMenu?: boolean;
};

/** Returns the stored state of all conversations, or an empty object if it can't be read. */
export async function getChatHistory(): Promise<Record<string, unknown>> {
  const stored = await AppStorage.getJson(STORAGE_KEYS.CHAT_HISTORY).catch(() => null);
  return toPlainObjectOrUndefined(stored) ?? {};
}

export async function getChatState(pair: ChatPair): Promise<ChatState> {
  return readState(await getChatHistory(), pair);
}

let writing: Promise<void> = Promise.resolve();

/** Runs one write at a time, so that concurrent changes don't overwrite each other. */
export function setChatState(pair: ChatPair, patch: ChatState): Promise<void> {
  const write = async () => {
    const history = await getChatHistory();
    await AppStorage.setJson(STORAGE_KEYS.CHAT_HISTORY, {
      ...history,
      [keyOf(pair)]: { ...readState(history, pair), ...patch },
    });
  };
  writing = writing.then(write, write);
  return writing;
}

function keyOf({ currentUserId, otherUserId }: ChatPair): string {
  return getChatStorageKey(currentUserId, otherUserId);
}

function readState(history: Record<string, unknown>, pair: ChatPair): ChatState {
  const expandPlusMenu = toBooleanOrUndefined(
    toPlainObjectOrUndefined(history[keyOf(pair)])?.expandPlusMenu,
  );
  return expandPlusMenu === undefined ? {} : { expandPlusMenu };
}
