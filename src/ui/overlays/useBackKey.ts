import { useEffect } from 'react';
import { BackHandler } from 'react-native';
import { useNewest } from '@/ui/hooks/useNewest';

/**
 * Handles the back key while active, and in a browser also Escape and the back button. If several
 * handlers are active, the latest one runs.
 */
export function useBackKey(isActive: boolean, onBack: () => void): void {
  const newest = useNewest(onBack);

  // Depends on `isActive` only. Otherwise, a render would register a new listener, which would run
  // before those of the layers above.
  useEffect(() => {
    if (!isActive) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      newest.current();
      return true;
    });
    return () => subscription.remove();
  }, [isActive]);
}
