import { DeviceEventEmitter } from 'react-native';

/**
 * Listens for the earphones being disconnected, because speech and videos would continue on the
 * loudspeaker. Players of `expo-audio` pause on their own. Browsers don't report this event.
 * Returns the unsubscribe function.
 */
export function onEarphonesDisconnect(listener: () => void): () => void {
  const subscription = DeviceEventEmitter.addListener('earphonesDisconnect', listener);
  return () => subscription.remove();
}
