import { useId } from 'react';
import { Platform } from 'react-native';

/**
 * Returns props for the text that a screen reader adds to a control's name. Browsers don't support
 * values for buttons but read out their description. There, `source` belongs on a view inside the
 * control.
 */
export function useSpokenValue(text: string) {
  const id = useId();
  if (text === '') return { control: {}, source: {} };
  return Platform.OS === 'web'
    ? { control: { 'aria-describedby': id }, source: { id, 'aria-label': text } }
    : { control: { accessibilityValue: { text } }, source: {} };
}
