import { useKeyboardState } from '@/ui/keyboard/keyboard';

/** Returns the style that lifts a dialog above the on-screen keyboard. */
export function useDialogKeyboardOffsetStyle(): { marginBottom: number } {
  const marginBottom = useKeyboardState(({ isVisible, height }) => (isVisible ? height + 8 : 0));
  return { marginBottom };
}
