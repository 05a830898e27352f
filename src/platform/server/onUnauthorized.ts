type UnauthorizedHandler = (refusedToken: string) => Promise<void>;

let handle: UnauthorizedHandler | null = null;

/** The session service signs itself up: it sends requests, so the client cannot import it. */
export function onUnauthorized(handler: UnauthorizedHandler): void {
  handle = handler;
}

export async function reportUnauthorized(refusedToken: string): Promise<void> {
  try {
    await handle?.(refusedToken);
  } catch (error) {
    console.error('[apiClient] 登出失败:', error);
  }
}
