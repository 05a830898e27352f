import { ApiClientError } from '@/platform/server/ApiClientError';
import { amongNew } from '@/platform/server/amongNew';
import { readCaller } from '@/platform/server/caller';
import { NETWORK_FAILURE_TEXT } from '@/platform/server/httpClient';
import type { DivinationCreateResult, DivinationRecord } from '@/shared/divination/records';
import { trimText } from '@/shared/util/text';
import { apiDivinationsCreate, apiDivinationsGetListByUserId } from '../session/api';
import { deleteDivination } from '../session/deleteDivination';

/** Limits the attempts in case the server creates a divination each time but never responds. */
const MOST_TRIES = 2;

const underWay = new Map<string, Promise<DivinationCreateResult>>();

/** Creates a divination, or returns the one that is being created for the same question. */
export function beginDivination(question: string): Promise<DivinationCreateResult> {
  const asker = readCaller();
  if (asker == null) return apiDivinationsCreate({ bodyParams: { question } }); // guest: no history
  const key = `${asker} ${question}`;
  const begun = underWay.get(key) ?? begin(question).finally(() => underWay.delete(key));
  underWay.set(key, begun);
  return begun;
}

/**
 * Only the response contains the lines to repeat from an earlier divination. If it is lost, the new
 * divination is deleted and created again.
 */
async function begin(question: string): Promise<DivinationCreateResult> {
  for (let asked = 0; asked < MOST_TRIES; asked += 1) {
    let found: DivinationRecord | undefined;
    const begun = await apiDivinationsCreate(
      { bodyParams: { question } },
      {
        patience: 'long',
        ifLost: amongNew({
          read: async (options) =>
            (await apiDivinationsGetListByUserId({ params: { keyword: '' } }, options)).items,
          idOf: ({ divination_id }) => divination_id,
          find: (entries) => {
            found = entries.find(
              (one) => trimText(one.question) === trimText(question) && !one.hexagram_result,
            );
            return found;
          },
        }),
      },
    );
    if (begun !== found) return begun;
    await deleteDivination(begun.divination_id);
  }
  throw new ApiClientError(NETWORK_FAILURE_TEXT);
}
