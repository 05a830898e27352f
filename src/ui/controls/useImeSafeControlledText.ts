import { useCallback, useEffect, useState } from 'react';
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
  const [renderedValue, setRenderedValue] = useState(value);
  const [renderedLookKey, setRenderedLookKey] = useState(lookKey);
  const isComposing = useIsComposing();
  const newest = useNewest({ value, onChangeText });

  let field = latest;
  const hasOtherValue = value !== undefined && value !== latest.text && !isComposing;
  if (value !== renderedValue) {
    setRenderedValue(value);
    if (hasOtherValue) {
      field = textSetByCode(value);
      setLatest(field);
    }
  }
  // An unchanged value may be outdated, because the content of a portal is rendered with typed text
  // before it gets the caller's new value.
  useEffect(() => {
    if (!hasOtherValue) return;
    queueMicrotask(() => {
      // If the value is still the same, the caller has rejected the typed text.
      if (newest.current.value === value) setLatest(textSetByCode(value));
    });
  });
  if (lookKey !== renderedLookKey) {
    setRenderedLookKey(lookKey);
    if (field.phoneDefault !== '') {
      field = { ...field, phoneDefault: field.text };
      setLatest(field);
    }
  }

  const handleChangeText = useCallback((text: string) => {
    setLatest(({ phoneDefault }) => ({ text, phoneDefault, isTyped: true }));
    newest.current.onChangeText?.(text);
  }, []);

  const setTextProgrammatically = useCallback((text: string) => {
    setLatest(textSetByCode(text));
    newest.current.onChangeText?.(text);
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
