import { ApiClientError } from '@/platform/server/ApiClientError';
import { readCaller } from '@/platform/server/caller';
import { NETWORK_FAILURE_TEXT } from '@/platform/server/httpClient';
import { writeOnce } from '@/platform/server/writeOnce';
import type { DivinationCreateResult, DivinationRecord } from '@/shared/divination/records';
import { trimText } from '@/shared/util/text';
import { apiDivinationsCreate, apiDivinationsGetListByUserId } from '../session/api';
import { deleteDivination } from '../session/deleteDivination';

/** Against a server that begins a divination and fails over its answer every time. */
const MOST_TRIES = 2;

/**
 * Nothing but the answer tells of the lines that the same question was given before. Where it gets
 * lost, the divination that it was about is deleted and the question asked again.
 */
export async function beginDivination(question: string): Promise<DivinationCreateResult> {
  const bodyParams = { question };
  if (readCaller() == null) return apiDivinationsCreate({ bodyParams }); // guests have no history
  for (let asked = 0; asked < MOST_TRIES; asked += 1) {
    const { answer, unanswered } = await writeOnce<Begun, DivinationRecord>({
      key: `divination ${question}`,
      write: async (options) => ({ answer: await apiDivinationsCreate({ bodyParams }, options) }),
      readEntries: async (options) =>
        (await apiDivinationsGetListByUserId({ params: { keyword: '' } }, options)).items,
      idOf: ({ divination_id }) => divination_id,
      find: (entries) => {
        const found = entries.find(
          (one) => trimText(one.question) === trimText(question) && !one.hexagram_result,
        );
        return found ? { unanswered: found } : null;
      },
    });
    if (answer) return answer;
    await deleteDivination(unanswered.divination_id);
  }
  throw new ApiClientError(NETWORK_FAILURE_TEXT);
}

type Begun =
  | { answer: DivinationCreateResult; unanswered?: undefined }
  | { answer?: undefined; unanswered: DivinationRecord };
