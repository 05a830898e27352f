import { isSignedInUser, useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import type { UserId } from '@/shared/account/session';
import { isPlainObject } from '@/shared/util/values';

const KEY = STORAGE_KEYS.LAST_DIVINATION_QUESTION;
const readUserId = () => useGlobalAuthStore.getState().authData?.user.user_id;

/** The question stays on the device after sign-out, so it's stored with its user's id, if any. */
type LastQuestion = { question: string; user_id?: UserId };

export async function saveLastQuestion(question: string): Promise<void> {
  const lastQuestion: LastQuestion = { question, user_id: readUserId() };
  await AppStorage.setJson(KEY, lastQuestion).catch(console.debug);
}

/** Returns null if the question belongs to a user who isn't signed in. */
export async function getLastQuestion(): Promise<string | null> {
  const stored = await load();
  if (!stored) return null;
  const { question, user_id: askerId } = stored;
  return askerId === undefined || isSignedInUser(askerId) ? question : null;
}

async function load(): Promise<LastQuestion | null> {
  const stored = await AppStorage.getJson<unknown>(KEY).catch(() => null);
  return isPlainObject(stored) && typeof stored.question === 'string'
    ? (stored as LastQuestion)
    : null;
}

// A guest's question is assigned to the first user who signs in.
useGlobalAuthStore.subscribe(async ({ authData }, earlier) => {
  const userId = authData?.user.user_id;
  if (userId === undefined || userId === earlier.authData?.user.user_id) return;
  const stored = await load();
  if (stored && stored.user_id === undefined) await saveLastQuestion(stored.question);
});
