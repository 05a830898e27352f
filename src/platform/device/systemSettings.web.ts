/** Does nothing, because no page can open the browser's permission settings. */
export function openSystemSettings(): void {}
