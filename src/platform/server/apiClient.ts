import type { AxiosResponse } from 'axios';
import { generateId } from '@/shared/ids';
import { readCaller } from './caller';
import { watchDeparture } from './departure';
import { handleApiClientResponseError, handleResponse } from './handleResponse';
import { type ApiCallOptions, httpClient } from './httpClient';
import { settleWrite } from './settleWrite';
import { showFailure } from './showFailure';

function settle<T>(call: Promise<AxiosResponse>): Promise<T> {
  const data = call.then((reply) => handleResponse(reply), handleApiClientResponseError);
  return data as Promise<T>;
}

/** A write is answered soon, or it hangs; a picture or a voice takes as long as it takes. */
const TIMEOUTS_MS = { short: 10_000, long: 30_000, longest: undefined };

async function post<T>(
  path: string,
  body?: unknown,
  { ifLost, isDone, wish, patience, showLater, ...options }: ApiCallOptions<T> = {},
): Promise<T> {
  const { caller = readCaller(), silentError } = options;
  const outcome = { ifLost, isDone, wish, patience, showLater };
  const isSought = Boolean(ifLost ?? isDone) && !(body instanceof FormData);
  const timeout = isSought ? TIMEOUTS_MS[patience ?? 'short'] : undefined;
  const send = () => {
    const call = { timeout, ...watchDeparture(), ...options, caller, silentError: true };
    return settle<T>(httpClient.post(path, body, call));
  };
  // A form has no text by which it could be told from another one.
  const content = body instanceof FormData ? generateId('form') : body;
  try {
    return await settleWrite({
      ...outcome,
      request: [path, options.params, content],
      send,
      caller,
    });
  } catch (failure) {
    if (!silentError) showFailure(failure);
    throw failure;
  }
}

/** The one way to the server. Gives an answer's `data`, which is null when the server sends none. */
export const apiClient = {
  get: <T>(path: string, options?: ApiCallOptions): Promise<T> =>
    settle(httpClient.get(path, { caller: readCaller(), ...options })),
  post,
};
