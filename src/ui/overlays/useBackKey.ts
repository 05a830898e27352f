import { useEffect } from 'react';
import { BackHandler } from 'react-native';
import { useNewest } from '@/ui/hooks/useNewest';

/** Takes the back key (in a browser Escape and "back") while active. Of several takers the latest gets it. */
export function useBackKey(isActive: boolean, onBack: () => void): void {
  const newest = useNewest(onBack);

  // Only `isActive` may renew the listener: renewing puts it before those of the layers above.
  useEffect(() => {
    if (!isActive) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      newest.current();
      return true;
    });
    return () => subscription.remove();
  }, [isActive]);
}
