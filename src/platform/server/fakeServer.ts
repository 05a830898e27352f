import { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { httpClient } from './httpClient';

type FakeReply = {
  status?: number;
  /** Fields of the response envelope. By default, `success` follows from the status. */
  success?: boolean;
  data?: unknown;
  error?: string;
  errorCode?: string;
  silentError?: boolean;
  /** The whole response body, used instead of the envelope. */
  body?: unknown;
};

/** Replaces the server in a test. Returns a list to which each request is added. */
export function fakeServer(
  respond: (request: InternalAxiosRequestConfig) => FakeReply | Promise<FakeReply>,
): InternalAxiosRequestConfig[] {
  const requests: InternalAxiosRequestConfig[] = [];
  httpClient.defaults.adapter = async (config) => {
    requests.push(config);
    const { status = 200, body, ...envelope } = await respond(config);
    const isOk = status >= 200 && status < 300;
    const data = body ?? { success: isOk, ...envelope };
    const response = { status, data, config, headers: {}, statusText: '' };
    if (isOk) return response;
    throw new AxiosError(`Status ${status}`, AxiosError.ERR_BAD_RESPONSE, config, null, response);
  };
  return requests;
}
