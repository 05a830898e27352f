import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

let callCount = 0;

/**
 * Keeps the screen on until the returned function is called. Without this, the screen turns off
 * even while a finger rests on it.
 */
export function keepScreenOn(): () => void {
  callCount += 1;
  const tag = `hold ${callCount}`;
  // If this is refused, the screen turns off as usual.
  const activation = activateKeepAwakeAsync(tag).catch(console.debug);
  return () => {
    // Waits for the activation, otherwise the screen would stay on.
    activation.then(() => deactivateKeepAwake(tag)).catch(console.debug);
  };
}
