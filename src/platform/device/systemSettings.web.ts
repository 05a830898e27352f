/** A browser keeps its permissions beside the address bar, where no page leads to. */
export function openSystemSettings(): void {}
