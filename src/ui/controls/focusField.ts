import { Keyboard, type TextInputInstance } from 'react-native';

/** Focuses a text field and opens the keyboard, even after the back key has closed it. */
export function focusField(field: TextInputInstance | null): void {
  // The back key leaves the focus in the field. Without `blur`, `focus` would do nothing.
  if (!Keyboard.isVisible()) field?.blur();
  field?.focus();
}
