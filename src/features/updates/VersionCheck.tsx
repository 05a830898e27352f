import { useInitializeVersionCheck } from './useInitializeVersionCheck';

/**
 * Runs the automatic update checks. Mounted together with the overlay hosts, which show the update
 * dialogs and load after the first page.
 */
export function VersionCheck() {
  useInitializeVersionCheck();
  return null;
}
