import { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { httpClient } from './httpClient';

type FakeReply = {
  status?: number;
  /** Fields of the envelope; it says success unless told otherwise. */
  success?: boolean;
  data?: unknown;
  error?: string;
  errorCode?: string;
  silentError?: boolean;
  /** In place of the envelope. */
  body?: unknown;
};

/** For tests: `answer` plays the server. Gives the list of requests, which grows as they come in. */
export function fakeServer(
  answer: (request: InternalAxiosRequestConfig) => FakeReply | Promise<FakeReply>,
): InternalAxiosRequestConfig[] {
  const requests: InternalAxiosRequestConfig[] = [];
  httpClient.defaults.adapter = async (config) => {
    requests.push(config);
    const { status = 200, body, ...envelope } = await answer(config);
    const isOk = status >= 200 && status < 300;
    const data = body ?? { success: isOk, ...envelope };
    const response = { status, data, config, headers: {}, statusText: '' };
    if (isOk) return response;
    throw new AxiosError(`Status ${status}`, AxiosError.ERR_BAD_RESPONSE, config, null, response);
  };
  return requests;
}
