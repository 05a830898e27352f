import { useInitializeVersionCheck } from './useInitializeVersionCheck';

/**
 * Runs the automatic update checks. Mounted with the overlay hosts, which its dialogs need and
 * which load after the first page.
 */
export function VersionCheck() {
  useInitializeVersionCheck();
  return null;
}
