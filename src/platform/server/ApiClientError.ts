export type FailureKind =
  /** The server rejected the request. */
  | 'refused'
  /** The server reported an internal error for a write, which may still have taken effect. */
  | 'failed'
  /** The session has ended, or the user has signed out. */
  | 'signedOut'
  /** The user signed out before the response arrived. The request may have taken effect. */
  | 'abandoned'
  /** The request never left the device. */
  | 'unsent'
  /** No usable response arrived. The request may have taken effect. */
  | 'lost'
  /** No response arrived, and no check found the outcome. Pages don't replace this message. */
  | 'unclear';

type Details = { errorCode?: string; kind?: FailureKind; isHandled?: boolean };

export class ApiClientError extends Error {
  override readonly name = 'ApiClientError';
  readonly errorCode?: string;
  readonly kind: FailureKind;
  /** True if the user has seen a message about the failure, or isn't meant to see one. */
  isHandled: boolean;
  /** The message that the user has seen. */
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

/** True if the request may have taken effect without a response. */
export const isLost = (value: unknown): value is ApiClientError =>
  hasKind(value, 'lost', 'abandoned');

/**
 * True if the server itself reported an error. If a page can't load its record for this reason, the
 * record is gone or closed to the viewer, so a retry is pointless.
 */
export const isRefused = (value: unknown): value is ApiClientError =>
  hasKind(value, 'refused', 'failed');

/** True if the server neither confirmed nor rejected the request. */
export const isUnanswered = (value: unknown): value is ApiClientError =>
  hasKind(value, 'unsent', 'lost', 'unclear', 'failed');

/** True if the outcome is unknown even after a check. The next attempt begins with a check. */
export const isUnclear = (value: unknown): value is ApiClientError => hasKind(value, 'unclear');

/** Throws if a read returned an empty record, which means that the record no longer exists. */
export function assertFound<T>(record: T, notFoundText: string): asserts record is NonNullable<T> {
  if (record && Object.keys(record).length > 0) return;
  throw new ApiClientError(notFoundText, { kind: 'refused' });
}

export function getApiErrorCode(value: unknown): string | undefined {
  return ApiClientError.isApiClientError(value) ? value.errorCode : undefined;
}
