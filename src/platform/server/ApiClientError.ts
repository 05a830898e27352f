type ApiClientErrorOptions = { errorCode?: string; signedOut?: boolean; isRefusal?: boolean };

/** A failed server call that has been reported already, or that was meant to stay silent. */
export class ApiClientError extends Error {
  override readonly name = 'ApiClientError';
  readonly errorCode?: string;
  /** The server did not accept the session, or its user is gone. Nobody shows that. */
  readonly signedOut: boolean;
  /** The server itself said no. After any other failure nobody knows what it has done. */
  readonly isRefusal: boolean;

  constructor(
    message: string,
    { errorCode, signedOut = false, isRefusal = false }: ApiClientErrorOptions = {},
  ) {
    super(message);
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

export function getApiErrorCode(value: unknown): string | undefined {
  return ApiClientError.isApiClientError(value) ? value.errorCode : undefined;
}
