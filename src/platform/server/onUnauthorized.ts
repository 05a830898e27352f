type UnauthorizedHandler = (refusedToken: string) => Promise<void>;

let handle: UnauthorizedHandler | null = null;

/**
 * Registers the session service's handler for refused tokens. `apiClient` can't import that
 * service, because the service imports `apiClient`.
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
