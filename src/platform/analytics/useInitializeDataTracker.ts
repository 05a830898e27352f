import { useAppLifecycleTracker } from './useAppLifecycleTracker';
import { useRouteViewTracker } from './useRouteViewTracker';

/** Route views and the app's comings and goings; for the root layout. */
export function useInitializeDataTracker(): void {
  useRouteViewTracker();
  useAppLifecycleTracker();
}
