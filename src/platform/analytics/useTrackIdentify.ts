import { useEffect } from 'react';
import { track } from './track';

/** Assigns later events to this user, or to no user if there is no id. */
export function useTrackIdentify(userId: string | number | null | undefined): void {
  useEffect(() => track.identify(userId ? String(userId) : null), [userId]);
}
