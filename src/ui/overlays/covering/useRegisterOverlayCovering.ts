import { useEffect } from 'react';
import { useNewest } from '@/ui/hooks/useNewest';
import {
  type OverlayCoveringId,
  type OverlayCoveringOptions,
  useOverlayCoveringStore,
} from './useOverlayCoveringStore';

export function useRegisterOverlayCovering(
  id: OverlayCoveringId,
  active: boolean,
  { onLeaveForRoute }: OverlayCoveringOptions = {},
): void {
  const newestLeave = useNewest(onLeaveForRoute);

  useEffect(() => {
    if (!active) return;
    const { register, unregister } = useOverlayCoveringStore.getState();
    register(id, { onLeaveForRoute: () => newestLeave.current?.() });
    return () => unregister(id);
  }, [id, active]);
}
