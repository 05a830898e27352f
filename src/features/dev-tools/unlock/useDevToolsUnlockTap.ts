import { router } from 'expo-router';
import { useRef } from 'react';
import { message } from '@/ui/overlays/toast/message';
import { advanceUnlockTapCount } from './advanceUnlockTapCount';
import { useDevToolsUnlockStore } from './useDevToolsUnlockStore';

/** Ten quick taps unlock the developer tools; with `open` they lead there too. */
export function useDevToolsUnlockTap({ open }: { open: boolean }) {
  const taps = useRef({ count: 0, lastTapAt: 0 });

  const onPress = () => {
    const { unlocked, unlock } = useDevToolsUnlockStore.getState();
    if (unlocked && !open) return;
    const now = Date.now();
    const { count, lastTapAt } = taps.current;
    const tapped = advanceUnlockTapCount({ prevCount: count, lastTapAt, now });
    taps.current = { count: tapped.reached ? 0 : tapped.count, lastTapAt: now };
    if (!tapped.reached) return;
    unlock();
    if (!unlocked) message.success('已开启开发者工具');
    if (open) router.push('/dev-tools');
  };

  return { onPress };
}
