import { AppState } from 'react-native';

/** Whether the app is in the foreground. In a browser, whether its tab is visible. */
export function isForeground(): boolean {
  return AppState.currentState !== 'background';
}

/** Listens for the app entering or leaving the foreground. Returns the unsubscribe function. */
export function onForegroundChange(listener: (isForeground: boolean) => void): () => void {
  let last = isForeground();
  const subscription = AppState.addEventListener('change', () => {
    if (isForeground() === last) return;
    last = !last;
    listener(last);
  });
  return () => subscription.remove();
}
