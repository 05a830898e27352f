import { router } from 'expo-router';
import { useRef } from 'react';
import { message } from '@/ui/overlays/toast/message';
import { advanceUnlockTapCount } from './advanceUnlockTapCount';
import { useDevToolsUnlockStore } from './useDevToolsUnlockStore';

/** Unlocks the developer tools after ten quick taps. With `open`, also opens them. */
export function useDevToolsUnlockTap({ open }: { open: boolean }) {
  const taps = useRef({ count: 0, lastTapAt: 0 });

  const onPress = () => {
    const { unlocked, unlock } = useDevToolsUnlockStore.getState();
    if (unlocked && !open) return;
    const now = Date.now();
    const { count, lastTapAt } = taps.current;
    const next = advanceUnlockTapCount({ prevCount: count, lastTapAt, now });
    taps.current = { count: next.reached ? 0 : next.count, lastTapAt: now };
    if (!next.reached) return;
    unlock();
    if (!unlocked) message.success('已开启开发者工具');
    if (open) router.push('/dev-tools');
  };

  return { onPress };
}
