import { AppState } from 'react-native';

/** In a browser the app is in the foreground while its tab is the visible one. */
export function isForeground(): boolean {
  return AppState.currentState !== 'background';
}

/** Calls the listener whenever the app comes to the foreground or leaves it; returns the way out. */
export function onForegroundChange(listener: (isForeground: boolean) => void): () => void {
  let last = isForeground();
  const subscription = AppState.addEventListener('change', () => {
    if (isForeground() === last) return;
    last = !last;
    listener(last);
  });
  return () => subscription.remove();
}
