/** Calls the listener when another tab changes or removes the stored value. */
export function onStoredByOtherTab(key: string, listener: (isRemoved: boolean) => void): void {
  window.addEventListener('storage', (event) => {
    if (event.key === key) listener(event.newValue === null);
  });
}
