/** Calls the listener when another tab changes the stored value. All tabs share the storage. */
export function onStoredByOtherTab(key: string, listener: (isRemoved: boolean) => void): void {
  window.addEventListener('storage', (event) => {
    if (event.key === key) listener(event.newValue === null);
  });
}
