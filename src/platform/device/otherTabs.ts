/** Does nothing, because a phone runs only one instance of the app. */
export function onStoredByOtherTab(_key: string, _listener: (isRemoved: boolean) => void): void {}
