import { useInitializeVersionCheck } from './useInitializeVersionCheck';

/**
 * Renders nothing. Mounted with the overlay hosts, because its dialogs need them and the first page
 * must not wait for it.
 */
export function VersionCheck() {
  useInitializeVersionCheck();
  return null;
}
