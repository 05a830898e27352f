import { useId } from 'react';
import { Platform } from 'react-native';

/**
 * What a control tells after its name. A browser has no spoken value for a button, but reads out what
 * describes it: `source` goes to a view within the control.
 */
export function useSpokenValue(text: string) {
  const id = useId();
  if (text === '') return { control: {}, source: {} };
  return Platform.OS === 'web'
    ? { control: { 'aria-describedby': id }, source: { id, 'aria-label': text } }
    : { control: { accessibilityValue: { text } }, source: {} };
}
