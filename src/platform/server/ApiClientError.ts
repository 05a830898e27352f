export type FailureKind =
  /** The server rejected the request. */
  | 'refused'
  /** The server reported an internal error for a write, which may still have taken effect. */
  | 'failed'
  /** The session has ended, or the user has signed out. */
  | 'signedOut'
  /** The user signed out before the response arrived. The request may have taken effect. */
  | 'abandoned'
  /** The request never reached the server. */
  | 'unsent'
  /** No usable response arrived. The request may have taken effect. */
  | 'lost'
  /**
   * Checks or retries didn't reveal whether the request took effect. `showFailure` never replaces
   * this error's message with a caller's wording.
   */
  | 'unclear';

type Details = { errorCode?: string; kind?: FailureKind; isHandled?: boolean };

export class ApiClientError extends Error {
  override readonly name = 'ApiClientError';
  readonly errorCode?: string;
  readonly kind: FailureKind;
  /** True if the user has seen a message about the failure, or isn't meant to see one. */
  isHandled: boolean;
  /** The text with which `showFailure` reported the failure. */
  shownMessage?: string;

  constructor(message: string, { errorCode, kind = 'lost', isHandled = false }: Details = {}) {
    super(message);
    this.errorCode = errorCode;
    this.kind = kind;
    this.isHandled = isHandled;
  }

  static isApiClientError(value: unknown): value is ApiClientError {
    return value instanceof ApiClientError;
  }

  get signedOut(): boolean {
    return isSignedOutError(this);
  }
}

const hasKind = (value: unknown, ...kinds: FailureKind[]): value is ApiClientError =>
  ApiClientError.isApiClientError(value) && kinds.includes(value.kind);

/** True if the call failed because the session has ended, which `showFailure` doesn't report. */
export const isSignedOutError = (value: unknown): value is ApiClientError =>
  hasKind(value, 'signedOut', 'abandoned');

/**
 * True if the server rejected the request, or reported an internal error for a write. Rejected
 * reads aren't worth a retry, because the record is usually gone or hidden from the viewer.
 */
export const isRefused = (value: unknown): value is ApiClientError =>
  hasKind(value, 'refused', 'failed');

/** True if the request failed for another reason than a rejection or the end of the session. */
export const isTechnicalFailure = (value: unknown): value is ApiClientError =>
  hasKind(value, 'unsent', 'lost', 'unclear', 'failed');

export const isUnclear = (value: unknown): value is ApiClientError => hasKind(value, 'unclear');

/** Throws if a record is null or empty, which means that it doesn't exist. */
export function assertFound<T>(record: T, notFoundText: string): asserts record is NonNullable<T> {
  if (record && Object.keys(record).length > 0) return;
  throw new ApiClientError(notFoundText, { kind: 'refused' });
}

export function getApiErrorCode(value: unknown): string | undefined {
  return ApiClientError.isApiClientError(value) ? value.errorCode : undefined;
}
