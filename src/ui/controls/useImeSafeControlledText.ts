import { useCallback, useState } from 'react';
import { Platform } from 'react-native';
import { useIsComposing } from '@/platform/device/composition';
import { useNewest } from '@/ui/hooks/useNewest';

type ControlledText = {
  value?: string;
  defaultValue?: string;
  onChangeText?: (text: string) => void;
  /** A key that changes with the appearance of the text. */
  lookKey?: string;
};

type FieldText = {
  text: string;
  /** The field's default value on a phone. */
  phoneDefault: string;
  isTyped: boolean;
};

const textSetByCode = (text: string): FieldText => ({ text, phoneDefault: text, isTyped: false });

/**
 * Keeps a controlled text field from disturbing input methods. In a browser, the caller's value is
 * ignored while text is being composed. On a phone, typed text is never written back, because input
 * methods would lose their position and duplicate characters.
 * When the appearance of the text changes, Android resets the field to its default value, unless
 * that is empty. The typed text therefore becomes the default value.
 */
export function useImeSafeControlledText({
  value,
  defaultValue,
  onChangeText,
  lookKey,
}: ControlledText) {
  const [latest, setLatest] = useState(() => textSetByCode(value ?? defaultValue ?? ''));
  const [renderedLookKey, setRenderedLookKey] = useState(lookKey);
  const isComposing = useIsComposing();
  const newestOnChangeText = useNewest(onChangeText);

  let field = latest;
  if (value !== undefined && value !== latest.text && !isComposing) {
    field = textSetByCode(value);
    setLatest(field);
  }
  if (lookKey !== renderedLookKey) {
    setRenderedLookKey(lookKey);
    if (field.phoneDefault !== '') {
      field = { ...field, phoneDefault: field.text };
      setLatest(field);
    }
  }

  const handleChangeText = useCallback((text: string) => {
    setLatest(({ phoneDefault }) => ({ text, phoneDefault, isTyped: true }));
    newestOnChangeText.current?.(text);
  }, []);

  const setTextProgrammatically = useCallback((text: string) => {
    setLatest(textSetByCode(text));
    newestOnChangeText.current?.(text);
  }, []);

  return {
    displayValue: field.text,
    ...(Platform.OS === 'web'
      ? { inputValue: field.text, inputDefaultValue: undefined }
      : {
          inputValue: field.isTyped ? undefined : field.text,
          inputDefaultValue: field.phoneDefault,
        }),
    handleChangeText,
    setTextProgrammatically,
  };
}
