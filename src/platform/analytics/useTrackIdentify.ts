import { useEffect } from 'react';
import { track } from './track';

/** Later events belong to this user; without an id to nobody. */
export function useTrackIdentify(userId: string | number | null | undefined): void {
  useEffect(() => track.identify(userId ? String(userId) : null), [userId]);
}
