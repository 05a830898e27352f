import type { AxiosResponse } from 'axios';
import { notice } from '@/platform/notice';
import { generateId } from '@/shared/ids';
import { ApiClientError } from './ApiClientError';
import { readCaller } from './caller';
import { handleApiClientResponseError, handleResponse } from './handleResponse';
import { type ApiCallOptions, httpClient } from './httpClient';
import { PATIENCE } from './patience';
import { settleWrite } from './settleWrite';
import { showFailure } from './showFailure';
import { watchSending } from './watchSending';

function readData<T>(call: Promise<AxiosResponse>): Promise<T> {
  const data = call.then((reply) => handleResponse(reply), handleApiClientResponseError);
  return data as Promise<T>;
}

/** The last failure of each write, so that a retry can hide its message. */
const lastFailures = new Map<string, ApiClientError>();

function withdrawLastFailure(subject: string): void {
  const { shownMessage } = lastFailures.get(subject) ?? {};
  if (shownMessage) notice.withdraw(shownMessage);
  lastFailures.delete(subject);
}

/**
 * Returns a key for the record that a write changes. Of the body, it contains only the ids, because
 * the user may change the rest before a retry.
 */
function getSubjectKey(path: string, params: unknown, body: unknown): string {
  const ids = Object.entries(body ?? {}).filter(([name]) => /id$/i.test(name));
  return JSON.stringify([path, params, ids]);
}

async function post<T>(path: string, body?: unknown, options: ApiCallOptions<T> = {}): Promise<T> {
  const { caller = readCaller(), patience = 'short', params, ifLost, isDone } = options;
  const subject = getSubjectKey(path, params, body);
  withdrawLastFailure(subject);

  const isForm = body instanceof FormData;
  const isSlow = isForm || patience === 'longest';
  // A write with an outcome check may time out early, because the check finds out whether it took
  // effect. A write that is only resent waits longer for its response.
  const { answerMs } = PATIENCE[ifLost === 'sendAgain' ? 'long' : patience];
  const timeout = (ifLost ?? isDone) && !isSlow ? answerMs : undefined;
  const send = (signal?: AbortSignal) => {
    const config = { timeout, signal, ...watchSending(), ...options, caller, silentError: true };
    return readData<T>(httpClient.post(path, body, config));
  };
  try {
    return await settleWrite({
      ...options,
      // Form data can't be compared. Without an `operationKey`, each form counts as a new request.
      request: [path, params, isForm ? generateId('form') : body],
      subject,
      send,
      caller,
      patience,
      isSlow,
    });
  } catch (failure) {
    if (!options.silentError) showFailure(failure);
    if (ApiClientError.isApiClientError(failure)) lastFailures.set(subject, failure);
    throw failure;
  }
}

/** Calls the server. Returns the response's `data`, or null if there is none. */
export const apiClient = {
  get: <T>(path: string, options?: ApiCallOptions): Promise<T> =>
    readData(httpClient.get(path, { caller: readCaller(), ...options })),
  post,
};
