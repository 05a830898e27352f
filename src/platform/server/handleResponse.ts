import axios, { AxiosError, type AxiosResponse } from 'axios';
import { notice } from '@/platform/notice';
import { readSession } from '@/platform/session/readSession';
import { sharedConfig } from '@/shared/config/settings';
import { isPlainObject, toTrimmedStringOrUndefined } from '@/shared/util/values';
import { ApiClientError, type FailureKind } from './ApiClientError';
import { assertCallerPresent } from './caller';
import { dropNullRows } from './dropNullRows';
import { type ApiCallOptions, NETWORK_FAILURE_TEXT } from './httpClient';
import { reportUnauthorized } from './onUnauthorized';
import {
  retryTransientRequest,
  shouldRetryTransientError,
  TRANSIENT_RETRY_STATUS_CODES,
} from './transientRetry';

const OUT_OF_SERVICE_STATUS_CODES = [412, 502, 503, 504];

/**
 * Returns the data of a successful response, and throws an `ApiClientError` for any other. Also
 * throws if the caller has signed out, so that the response doesn't reach the next user.
 */
export async function handleResponse(
  reply: AxiosResponse | undefined,
  error?: unknown,
): Promise<unknown> {
  const options: ApiCallOptions =
    reply?.config ?? (axios.isAxiosError(error) ? error.config : undefined) ?? {};
  const isSignedOut = reply?.status === 401 || (reply?.status === 403 && !isWebPage(reply.data));
  const kind = isSignedOut ? 'signedOut' : 'abandoned';
  assertCallerPresent(options.caller, await readSession(), kind);
  if (!reply) return rejectMissingApiResponse({ error });
  const { status, config, data } = reply;
  const envelope = isPlainObject(data) ? data : {};
  if (envelope.success === true && !isSignedOut) return dropNullRows(envelope.data) ?? null;

  const text = resolveApiClientUserMessage({
    responseStatus: status,
    businessError: envelope.error,
    error,
  });
  const errorCode = toTrimmedStringOrUndefined(envelope.errorCode);
  if (isSignedOut) {
    await reportUnauthorized(String(config.headers.get('Authorization')).replace('Bearer ', ''));
    throw new ApiClientError(text, { errorCode, kind: 'signedOut' });
  }
  return rejectWith(text, config, {
    errorCode,
    isSilent: envelope.silentError === true,
    kind:
      envelope.success === false
        ? resolveFailureKind(reply, text === envelope.error)
        : resolveGatewayFailureKind(status),
  });
}

/** Firewalls reject requests with a web page, which says nothing about the session. */
const isWebPage = (body: unknown) => typeof body === 'string' && body.trimStart().startsWith('<');

/**
 * If a gateway rejects a request (4xx), for example as too large, the server never gets it. After a
 * temporary failure, such as a timeout (408), the server may still be processing it.
 */
function resolveGatewayFailureKind(status: number): FailureKind {
  const isTemporary = TRANSIENT_RETRY_STATUS_CODES.includes(status);
  return status >= 400 && status < 500 && !isTemporary ? 'unsent' : 'lost';
}

/**
 * A server error (5xx) counts as lost, unless it answers a write and the server itself gives a
 * reason. A gateway's reason doesn't count, because the server may still be processing the write.
 */
function resolveFailureKind({ status, config }: AxiosResponse, hasReason: boolean): FailureKind {
  if (status < 500) return 'refused';
  const isGateway = OUT_OF_SERVICE_STATUS_CODES.includes(status);
  return hasReason && !isGateway && config.method === 'post' ? 'failed' : 'lost';
}

export function rejectMissingApiResponse({ error }: { error: unknown }): never {
  const config = axios.isAxiosError(error) ? error.config : undefined;
  return rejectWith(resolveApiClientUserMessage({ error }), config, {
    kind: (config as ApiCallOptions | undefined)?.wasNeverSent?.() ? 'unsent' : 'lost',
  });
}

function rejectWith(
  text: string,
  options: ApiCallOptions = {},
  {
    errorCode,
    isSilent = false,
    kind = 'lost',
  }: { errorCode?: string; isSilent?: boolean; kind?: FailureKind } = {},
): never {
  console.debug(`[apiClient] ${options.url}: ${text}`);
  if (!isSilent && !options.silentError) notice.error(text);
  throw new ApiClientError(text, { errorCode, kind, isHandled: isSilent || !options.silentError });
}

export function resolveApiClientUserMessage({
  responseStatus,
  businessError,
  error,
}: {
  responseStatus?: number;
  businessError?: unknown;
  error?: unknown;
}): string {
  if (typeof businessError === 'string' && businessError.trim()) return businessError;
  if (responseStatus && OUT_OF_SERVICE_STATUS_CODES.includes(responseStatus)) {
    return `服务暂时不可用（错误码：${responseStatus}），请稍后重试；若仍无法使用，请联系工作人员：${sharedConfig.supportEmail}`;
  }
  if (axios.isAxiosError(error) && error.code === AxiosError.ERR_NETWORK) {
    return NETWORK_FAILURE_TEXT;
  }
  if (responseStatus) return `请求失败（错误码：${responseStatus}）`;
  return (error instanceof Error && error.message) || '请求失败';
}

export async function handleApiClientResponseError(error: unknown): Promise<unknown> {
  if (!shouldRetryTransientError(error)) return handleFailure(error);
  // Handled only after the retries, so that only the last attempt's outcome is shown.
  return retryTransientRequest(error).then((reply) => handleResponse(reply), handleFailure);
}

async function handleFailure(error: unknown): Promise<unknown> {
  if (ApiClientError.isApiClientError(error)) throw error;
  return handleResponse(axios.isAxiosError(error) ? error.response : undefined, error);
}
