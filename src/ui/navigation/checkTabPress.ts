import type { GestureResponderEvent } from 'react-native';
import { message } from '@/ui/overlays/toast/message';
import { useAppStore } from './useAppStore';

/** Whether a press on the bottom bar may navigate; a locked bar says why, where it has a text. */
export function checkTabPress(
  event: Pick<GestureResponderEvent, 'cancelable' | 'preventDefault'>,
): boolean {
  const lock = useAppStore.getState().isBottomBarDisabled;
  if (!lock) return true;
  if (event.cancelable) event.preventDefault();
  if (typeof lock === 'string') message.warning(lock);
  return false;
}
