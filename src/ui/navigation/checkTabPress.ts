import type { GestureResponderEvent } from 'react-native';
import { message } from '@/ui/overlays/toast/message';
import { useAppStore } from './useAppStore';

/** Returns whether a tap on the bottom bar may navigate. Shows the bar's lock message, if any. */
export function checkTabPress(
  event: Pick<GestureResponderEvent, 'cancelable' | 'preventDefault'>,
): boolean {
  const lock = useAppStore.getState().isBottomBarDisabled;
  if (!lock) return true;
  if (event.cancelable) event.preventDefault();
  if (typeof lock === 'string') message.warning(lock);
  return false;
}
