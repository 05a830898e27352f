import type { AxiosResponse } from 'axios';
import { handleApiClientResponseError, handleResponse } from './handleResponse';
import { type ApiCallOptions, httpClient } from './httpClient';

function settle(call: Promise<AxiosResponse>): Promise<AxiosResponse> {
  return call.then((reply) => handleResponse(reply), handleApiClientResponseError);
}

/** The one way to the server. Its answers' bodies are envelopes; wrappers return their `data`. */
export const apiClient = {
  get: (path: string, options?: ApiCallOptions): Promise<AxiosResponse> =>
    settle(httpClient.get(path, options)),
  post: (path: string, body?: unknown, options?: ApiCallOptions): Promise<AxiosResponse> =>
    settle(httpClient.post(path, body, options)),
};
