import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';
import { TrackEventType } from '@/shared/analytics/events';
import { trackReport } from './track';

export function useRouteViewTracker(): void {
  const path = usePathname();
  const shownPath = useRef('');
  useEffect(() => {
    const last = shownPath.current;
    if (!path || path === last) return;
    if (last) trackReport({ event: TrackEventType.RouteViewEnd, name: last, pathId: last });
    shownPath.current = path;
    trackReport({ event: TrackEventType.RouteView, name: path, pathId: path });
  }, [path]);
}
