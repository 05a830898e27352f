/** A phone runs the app once. */
export function onStoredByOtherTab(_key: string, _listener: (isRemoved: boolean) => void): void {}
