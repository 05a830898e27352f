import { useAppLifecycleTracker } from './useAppLifecycleTracker';
import { useRouteViewTracker } from './useRouteViewTracker';

/** Tracks page views and each opening of the app. Used once, by the root layout. */
export function useInitializeDataTracker(): void {
  useRouteViewTracker();
  useAppLifecycleTracker();
}
