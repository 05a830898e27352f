type UnauthorizedHandler = (refusedToken: string) => Promise<void>;

let handle: UnauthorizedHandler | null = null;

/**
 * Registers the session service, which the client can't import because that service uses the
 * client.
 */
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
