import { ApiClientError } from '@/platform/server/ApiClientError';
import { readCaller } from '@/platform/server/caller';
import { findNewEntry } from '@/platform/server/findNewEntry';
import { NETWORK_FAILURE_TEXT } from '@/platform/server/httpClient';
import type { DivinationCreateResult, DivinationRecord } from '@/shared/divination/records';
import { trimText } from '@/shared/util/text';
import { apiDivinationsCreate, apiDivinationsGetListByUserId } from '../session/api';
import { deleteDivination } from '../session/deleteDivination';

/** Limits the attempts in case the server creates a divination each time but never responds. */
const MAX_ATTEMPTS = 2;

const pendingDivinations = new Map<string, Promise<DivinationCreateResult>>();

/**
 * Creates a divination. If a signed-in user repeats a question that is still being sent, both calls
 * return the same divination.
 */
export function createDivination(question: string): Promise<DivinationCreateResult> {
  const asker = readCaller();
  // Guests have no history in which a lost divination could be found.
  if (asker == null) return apiDivinationsCreate({ bodyParams: { question } });
  const key = `${asker} ${question}`;
  const pending =
    pendingDivinations.get(key) ??
    createWithRetries(question).finally(() => pendingDivinations.delete(key));
  pendingDivinations.set(key, pending);
  return pending;
}

/**
 * If the response is lost, deletes the new divination and retries, because only the response
 * contains the lines that a repeated question reuses.
 */
async function createWithRetries(question: string): Promise<DivinationCreateResult> {
  for (let attempt = 0; attempt < MAX_ATTEMPTS; attempt += 1) {
    let found: DivinationRecord | undefined;
    const created = await apiDivinationsCreate(
      { bodyParams: { question } },
      {
        patience: 'long',
        requiredField: 'divination_id',
        ifLost: findNewEntry({
          read: async (options) =>
            (await apiDivinationsGetListByUserId({ params: { keyword: '' } }, options)).items,
          idOf: ({ divination_id }) => divination_id,
          find: (entries) => {
            found = entries.find(
              (entry) => trimText(entry.question) === trimText(question) && !entry.hexagram_result,
            );
            return found;
          },
        }),
      },
    );
    if (created !== found) return created;
    await deleteDivination(created.divination_id);
  }
  throw new ApiClientError(NETWORK_FAILURE_TEXT);
}
