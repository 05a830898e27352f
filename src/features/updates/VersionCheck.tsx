import { useInitializeVersionCheck } from './useInitializeVersionCheck';

/** Draws nothing. Its dialogs need the other hosts, and the first page does not wait for it. */
export function VersionCheck() {
  useInitializeVersionCheck();
  return null;
}
