import { useCoveringKeyboardHeight } from '@/ui/keyboard/keyboard';

/** Returns the style that lifts a dialog above the on-screen keyboard. */
export function useDialogKeyboardOffsetStyle(): { marginBottom: number } {
  const height = useCoveringKeyboardHeight();
  return { marginBottom: height > 0 ? height + 8 : 0 };
}
