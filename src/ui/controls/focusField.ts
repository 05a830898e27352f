import { Keyboard, type TextInputInstance } from 'react-native';
import { returnFocusTo } from '@/ui/overlays/disableContentBelow';

/** Focuses a text field and opens the keyboard, even after the back key has closed it. */
export function focusField(field: TextInputInstance | null): void {
  if (!field) return;
  // The back key leaves the focus in the field. Without `blur`, `focus` would do nothing.
  if (!Keyboard.isVisible()) field.blur();
  field.focus();
  returnFocusTo(field);
}
