import { Platform, type TextInputProps } from 'react-native';

type GrowingField = Pick<
  TextInputProps,
  'multiline' | 'onKeyPress' | 'onSubmitEditing' | 'blurOnSubmit' | 'submitBehavior'
>;

/**
 * Returns the props of a field that becomes multi-line with its first line break. In a browser, the
 * field is a text area from the start, because replacing the element would lose the focus. There,
 * Enter calls `onSubmitEditing` until the first line break, and Shift+Enter adds a line.
 */
export function growingFieldProps({
  multiline,
  onKeyPress,
  onSubmitEditing,
  blurOnSubmit = true,
  submitBehavior,
}: GrowingField): Pick<GrowingField, 'multiline' | 'onKeyPress'> {
  if (Platform.OS !== 'web' || multiline) return { multiline, onKeyPress };
  const blurs = submitBehavior ? submitBehavior === 'blurAndSubmit' : blurOnSubmit;
  return {
    multiline: true,
    onKeyPress: (event) => {
      onKeyPress?.(event);
      const press: object = event.nativeEvent;
      if (!(press instanceof KeyboardEvent) || !(press.target instanceof HTMLTextAreaElement)) {
        return;
      }
      // Key code 229 means that an input method is still composing text.
      if (press.key !== 'Enter' || press.shiftKey || press.isComposing || press.keyCode === 229) {
        return;
      }
      event.preventDefault();
      Object.assign(press, { text: press.target.value });
      onSubmitEditing?.(event as unknown as Parameters<typeof onSubmitEditing>[0]);
      if (blurs) press.target.blur();
    },
  };
}
