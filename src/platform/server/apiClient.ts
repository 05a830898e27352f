import type { AxiosResponse } from 'axios';
import { notice } from '@/platform/notice';
import { generateId } from '@/shared/ids';
import { ApiClientError } from './ApiClientError';
import { readCaller } from './caller';
import { watchDeparture } from './departure';
import { handleApiClientResponseError, handleResponse } from './handleResponse';
import { type ApiCallOptions, httpClient } from './httpClient';
import { PATIENCE } from './patience';
import { settleWrite } from './settleWrite';
import { showFailure } from './showFailure';

function settle<T>(call: Promise<AxiosResponse>): Promise<T> {
  const data = call.then((reply) => handleResponse(reply), handleApiClientResponseError);
  return data as Promise<T>;
}

/** What was told of a write goes with the next try of the same thing, or it would stand over a success. */
const lastFailures = new Map<string, ApiClientError>();

function withdrawLastFailure(thing: string): void {
  const { toldAs } = lastFailures.get(thing) ?? {};
  if (toldAs) notice.withdraw(toldAs);
  lastFailures.delete(thing);
}

/** Names what a write is about, whatever text it brings. */
function nameThing(path: string, params: unknown, body: unknown): string {
  const ids = Object.entries(body ?? {}).filter(([name]) => /id$/i.test(name));
  return JSON.stringify([path, params, ids]);
}

async function post<T>(
  path: string,
  body?: unknown,
  { ifLost, isDone, wish, patience, untilKnown, showLater, ...options }: ApiCallOptions<T> = {},
): Promise<T> {
  const { caller = readCaller(), params, silentError } = options;
  const thing = nameThing(path, params, body);
  withdrawLastFailure(thing);

  const isForm = body instanceof FormData;
  const isSlow = isForm || patience === 'longest';
  // What hangs is looked for; what is only sent again may still be answered meanwhile.
  const { answerMs } = PATIENCE[ifLost === 'sendAgain' ? 'long' : (patience ?? 'short')];
  const timeout = (ifLost ?? isDone) && !isSlow ? answerMs : undefined;
  const send = (signal?: AbortSignal) => {
    const call = { timeout, signal, ...watchDeparture(), ...options, caller, silentError: true };
    return settle<T>(httpClient.post(path, body, call));
  };
  try {
    return await settleWrite({
      ...{ ifLost, isDone, wish, patience, untilKnown, showLater },
      // A form has no text by which it could be told from another one.
      request: [path, params, isForm ? generateId('form') : body],
      send,
      caller,
      isSlow,
    });
  } catch (failure) {
    if (!silentError) showFailure(failure);
    if (ApiClientError.isApiClientError(failure)) lastFailures.set(thing, failure);
    throw failure;
  }
}

/** The one way to the server. Gives an answer's `data`, which is null when the server sends none. */
export const apiClient = {
  get: <T>(path: string, options?: ApiCallOptions): Promise<T> =>
    settle(httpClient.get(path, { caller: readCaller(), ...options })),
  post,
};
