export type FailureKind =
  /** The server itself said no. */
  | 'refused'
  /** The server says that it broke down over a write, which may be done all the same. */
  | 'failed'
  /** The session is over, or its user gone. */
  | 'signedOut'
  /** Its user had gone when the answer came: the server may have carried it out. */
  | 'unheard'
  /** It never left the device. */
  | 'unsent'
  /** The server may have carried it out. */
  | 'lost'
  /** Lost, and looked for in vain: the text says so, and no page puts other words in its place. */
  | 'unclear';

type Details = { errorCode?: string; kind?: FailureKind; isTold?: boolean };

/** A failed server call. */
export class ApiClientError extends Error {
  override readonly name = 'ApiClientError';
  readonly errorCode?: string;
  readonly kind: FailureKind;
  /** Somebody has been told, or nobody is to be. */
  isTold: boolean;
  /** What its user has read of it. */
  toldAs?: string;

  constructor(message: string, { errorCode, kind = 'lost', isTold = false }: Details = {}) {
    super(message);
    this.errorCode = errorCode;
    this.kind = kind;
    this.isTold = isTold;
  }

  static isApiClientError(value: unknown): value is ApiClientError {
    return value instanceof ApiClientError;
  }

  get signedOut(): boolean {
    return isSignedOutError(this);
  }
}

const isOf = (value: unknown, ...kinds: FailureKind[]): value is ApiClientError =>
  ApiClientError.isApiClientError(value) && kinds.includes(value.kind);

/** True when the call failed because the session is over; nobody shows that. */
export const isSignedOutError = (value: unknown): value is ApiClientError =>
  isOf(value, 'signedOut', 'unheard');

/** True when the server may have carried it out, and nobody has learned so. */
export const isLost = (value: unknown): value is ApiClientError => isOf(value, 'lost', 'unheard');

/**
 * True when the server itself said no. Of something that a page was to show it means that it is gone,
 * or closed to the viewer: no other try brings it.
 */
export const isRefused = (value: unknown): value is ApiClientError =>
  isOf(value, 'refused', 'failed');

/** True when the server has not said what it made of a request. */
export const isUnanswered = (value: unknown): value is ApiClientError =>
  isOf(value, 'unsent', 'lost', 'unclear', 'failed');

/** True when it could not even be found out whether it was done. The next try begins with that question. */
export const isUnclear = (value: unknown): value is ApiClientError => isOf(value, 'unclear');

/** For reads that the server answers with nothing where nothing is left. */
export function assertFound<T>(record: T, goneText: string): asserts record is NonNullable<T> {
  if (record && Object.keys(record).length > 0) return;
  throw new ApiClientError(goneText, { kind: 'refused' });
}

export function getApiErrorCode(value: unknown): string | undefined {
  return ApiClientError.isApiClientError(value) ? value.errorCode : undefined;
}
