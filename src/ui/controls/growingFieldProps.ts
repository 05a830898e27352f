import { Platform, type TextInputProps } from 'react-native';

type GrowingField = Pick<
  TextInputProps,
  'multiline' | 'onKeyPress' | 'onSubmitEditing' | 'blurOnSubmit' | 'submitBehavior'
>;

/**
 * For a field that becomes multi-line with its first line break. A browser would have to put another
 * element in its place, which takes the focus away: there it is a text area from the start, whose
 * Enter key submits while the field counts as single-line (Shift and Enter break the line).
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
      if (!(press instanceof KeyboardEvent) || !(press.target instanceof HTMLTextAreaElement))
        return;
      // Key code 229 belongs to an input method that is still at work.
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
