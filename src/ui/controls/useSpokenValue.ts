import { useId } from 'react';
import { Platform } from 'react-native';

/**
 * Returns props that make a screen reader add the text to a control's name. `control` belongs on
 * the control, and `source` on a view inside it. Browsers need `source`, because they read out a
 * button's description but not its value.
 */
export function useSpokenValue(text: string) {
  const id = useId();
  if (text === '') return { control: {}, source: {} };
  return Platform.OS === 'web'
    ? { control: { 'aria-describedby': id }, source: { id, 'aria-label': text } }
    : { control: { accessibilityValue: { text } }, source: {} };
}
