import { useInitializeVersionCheck } from './useInitializeVersionCheck';

/** Renders nothing. Mounted with the overlay hosts, because its dialogs need them. */
export function VersionCheck() {
  useInitializeVersionCheck();
  return null;
}
