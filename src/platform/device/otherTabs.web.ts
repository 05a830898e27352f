/** In a browser several tabs may run the app; they share what is stored. */
export function onStoredByOtherTab(key: string, listener: (isRemoved: boolean) => void): void {
  window.addEventListener('storage', (event) => {
    if (event.key === key) listener(event.newValue === null);
  });
}
