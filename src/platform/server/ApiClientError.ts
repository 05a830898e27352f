type ApiClientErrorOptions = {
  errorCode?: string;
  signedOut?: boolean;
  isRefusal?: boolean;
  isUnclear?: boolean;
  isSilent?: boolean;
};

/** A failed server call that has been reported already, or that was meant to stay silent. */
export class ApiClientError extends Error {
  override readonly name = 'ApiClientError';
  readonly errorCode?: string;
  /** The server did not accept the session, or its user is gone. Nobody shows that. */
  readonly signedOut: boolean;
  /** The server itself said no. After any other failure nobody knows what it has done. */
  readonly isRefusal: boolean;
  /** It may have been done all the same, which could not be found out. The text says so by itself. */
  readonly isUnclear: boolean;
  /** The server wants nobody to be told. */
  readonly isSilent: boolean;

  constructor(
    message: string,
    {
      errorCode,
      signedOut = false,
      isRefusal = false,
      isUnclear = false,
      isSilent = false,
    }: ApiClientErrorOptions = {},
  ) {
    super(message);
    this.isUnclear = isUnclear;
    this.isSilent = isSilent;
    this.errorCode = errorCode;
    this.signedOut = signedOut;
    this.isRefusal = isRefusal;
  }

  static isApiClientError(value: unknown): value is ApiClientError {
    return value instanceof ApiClientError;
  }
}

/** True when the call failed because the session is over; nobody shows that. */
export function isSignedOutError(value: unknown): value is ApiClientError {
  return ApiClientError.isApiClientError(value) && value.signedOut;
}

/**
 * True when the server itself said no. Of something that a page was to show it means that it is gone,
 * or closed to the viewer: no other try brings it.
 */
export function isRefused(value: unknown): value is ApiClientError {
  return ApiClientError.isApiClientError(value) && value.isRefusal;
}

/** For reads that the server answers with nothing where nothing is left. */
export function assertFound<T>(record: T, goneText: string): asserts record is NonNullable<T> {
  if (record && Object.keys(record).length > 0) return;
  throw new ApiClientError(goneText, { isRefusal: true });
}

/** True when nobody knows what the server has made of a request. */
export function isUnanswered(value: unknown): value is ApiClientError {
  return ApiClientError.isApiClientError(value) && !value.isRefusal && !value.signedOut;
}

export function getApiErrorCode(value: unknown): string | undefined {
  return ApiClientError.isApiClientError(value) ? value.errorCode : undefined;
}
