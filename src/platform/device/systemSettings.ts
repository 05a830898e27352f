import { Linking } from 'react-native';

/** Opens the app's own page in the system settings. */
export function openSystemSettings(): void {
  Linking.openSettings().catch((error) => console.warn('[systemSettings]', error));
}
