import { useCallback, useState } from 'react';
import { Platform } from 'react-native';
import { useIsComposing } from '@/platform/device/composition';
import { useNewest } from '@/ui/hooks/useNewest';

type ControlledText = {
  value?: string;
  defaultValue?: string;
  onChangeText?: (text: string) => void;
  /** Changes along with the look of the text. */
  look?: string;
};

type FieldText = {
  text: string;
  /** The last text that came from code. */
  seed: string;
  isTyped: boolean;
};

const fromCode = (text: string): FieldText => ({ text, seed: text, isTyped: false });

/**
 * Keeps an input method's unfinished text out of the caller's reach. While text is composed in a
 * browser, the field shows what was typed, and the caller's value counts again afterwards. On a
 * phone a typed text is never handed back to the field: writing even the same text again makes
 * input methods lose their place and double characters. Only a change of look needs it: Android
 * then fills the field from its seed again, unless that is empty.
 */
export function useImeSafeControlledText({
  value,
  defaultValue,
  onChangeText,
  look,
}: ControlledText) {
  const [latest, setLatest] = useState(() => fromCode(value ?? defaultValue ?? ''));
  const [drawnLook, setDrawnLook] = useState(look);
  const isComposing = useIsComposing();
  const newestOnChangeText = useNewest(onChangeText);

  let field = latest;
  if (value !== undefined && value !== latest.text && !isComposing) {
    field = fromCode(value);
    setLatest(field);
  }
  if (look !== drawnLook) {
    setDrawnLook(look);
    if (field.seed !== '') {
      field = { ...field, seed: field.text };
      setLatest(field);
    }
  }

  const handleChangeText = useCallback((text: string) => {
    setLatest(({ seed }) => ({ text, seed, isTyped: true }));
    newestOnChangeText.current?.(text);
  }, []);

  const setTextProgrammatically = useCallback((text: string) => {
    setLatest(fromCode(text));
    newestOnChangeText.current?.(text);
  }, []);

  return {
    displayValue: field.text,
    ...(Platform.OS === 'web'
      ? { inputValue: field.text, inputDefaultValue: undefined }
      : { inputValue: field.isTyped ? undefined : field.text, inputDefaultValue: field.seed }),
    handleChangeText,
    setTextProgrammatically,
  };
}
