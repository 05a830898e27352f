import { useKeyboardState } from '@/ui/keyboard/keyboard';

/** Lifts a dialog above the soft keyboard. */
export function useDialogKeyboardOffsetStyle(): { marginBottom: number } {
  const marginBottom = useKeyboardState(({ isVisible, height }) => (isVisible ? height + 8 : 0));
  return { marginBottom };
}
