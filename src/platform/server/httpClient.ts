import axios, { AxiosError, type AxiosRequestConfig, type InternalAxiosRequestConfig } from 'axios';
import { getAnonymousId, getDeviceId, getSessionId } from '@/platform/analytics/ids';
import { readClientPlatform, readClientVersion } from '@/platform/device/appInfo';
import { env } from '@/platform/env/env';
import { readSession } from '@/platform/session/readSession';
import { getOtaRequestHeaders } from '@/platform/updates/otaIdentity';
import { isDeletedFieldValue, USER_CONSTS } from '@/shared/account/profile';
import { AnalyticsRequestHeader, ClientRequestHeader } from '@/shared/config/client-identity';
import { ApiClientError } from './ApiClientError';
import { assertCallerPresent, type Caller } from './caller';
import type { OutcomeOptions } from './outcome';

export type ApiCallOptions<Result = never> = AxiosRequestConfig &
  OutcomeOptions<Result> & {
    /** Suppresses the toast. The call still fails with its error. */
    silentError?: boolean;
    /** Limits how long a read is retried during an outage. */
    retryWindowMs?: number;
    /** Set when the call is made, so that a retry is sent for the same user. */
    caller?: Caller;
    /** Returns true if an unanswered request can't have reached the server. Set by `apiClient`. */
    wasNeverSent?: () => boolean;
  };

export const NETWORK_FAILURE_TEXT = '平行宇宙的信号不太稳定呢～\n待会儿再试试？';

/** The HTTP client behind `apiClient`, which handles its responses. Don't call it directly. */
export const httpClient = axios.create({
  timeout: env.API_TIMEOUT,
  timeoutErrorMessage: NETWORK_FAILURE_TEXT,
  headers: { 'Content-Type': 'application/json' },
  parseReviver: (key, value) => {
    if (/nickname$/i.test(key)) return readName(value);
    return /nicknames$/i.test(key) && Array.isArray(value) ? value.map(readName) : value;
  },
});

/** Hides the name of a deleted account, and returns null for a name that isn't text. */
function readName(name: unknown): string | null {
  if (typeof name !== 'string') return null;
  return isDeletedFieldValue(name) ? USER_CONSTS.DELETED_NICKNAME : name;
}

httpClient.interceptors.request.use(async (request) => {
  try {
    return await prepareRequest(request);
  } catch (error) {
    if (ApiClientError.isApiClientError(error)) throw error;
    // The request is attached so that its `silentError` still applies.
    throw AxiosError.from(error, undefined, request);
  }
});

async function prepareRequest(request: InternalAxiosRequestConfig & ApiCallOptions) {
  const session = await readSession();
  if (request.caller === undefined) request.caller = session?.user.user_id ?? null;
  assertCallerPresent(request.caller, session);
  // The user's newest token. A guest's request has none, even if a user has signed in since.
  const token = request.caller === null ? null : session?.token;
  request.baseURL = env.API_URL;
  request.headers.set({
    // Null removes the header, which a retried request may still have.
    Authorization: token ? `Bearer ${token}` : null,
    [AnalyticsRequestHeader.AnonymousId]: await getAnonymousId(),
    [AnalyticsRequestHeader.SessionId]: getSessionId(),
    [AnalyticsRequestHeader.DeviceId]: await getDeviceId(),
    [ClientRequestHeader.AppVersion]: readClientVersion(),
    [ClientRequestHeader.ClientPlatform]: readClientPlatform(),
    ...getOtaRequestHeaders(),
  });
  // The server expects a body with every write.
  if (request.method === 'post') request.data ??= {};
  return request;
}
