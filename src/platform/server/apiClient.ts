import type { AxiosResponse } from 'axios';
import { readCaller } from './caller';
import { handleApiClientResponseError, handleResponse } from './handleResponse';
import { type ApiCallOptions, httpClient } from './httpClient';

function settle<T>(call: Promise<AxiosResponse>): Promise<T> {
  const data = call.then((reply) => handleResponse(reply), handleApiClientResponseError);
  return data as Promise<T>;
}

/** The one way to the server. Gives an answer's `data`, which is null when the server sends none. */
export const apiClient = {
  get: <T>(path: string, options?: ApiCallOptions): Promise<T> =>
    settle(httpClient.get(path, { caller: readCaller(), ...options })),
  post: <T>(path: string, body?: unknown, options?: ApiCallOptions): Promise<T> =>
    settle(httpClient.post(path, body, { caller: readCaller(), ...options })),
};
