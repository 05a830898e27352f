import type { Context } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

/** An error that refuses the current request. The response has `success: false` and the message. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly options: {
      status?: ContentfulStatusCode;
      errorCode?: string;
      silentError?: boolean;
    } = {},
  ) {
    super(message);
  }
}

export function reply(c: Context, data?: unknown) {
  return c.json({ success: true, data });
}

export function refuse(c: Context, { message, options }: Refusal) {
  const { status = 200, errorCode, silentError } = options;
  return c.json({ success: false, error: message, errorCode, silentError }, status);
}
