import { StyleSheet, Text, View } from 'react-native';
import { cutText } from '@/shared/util/text';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { creationFormSharedStyles } from './creationFormSharedStyles';

type CountedTextFieldProps = {
  value: string;
  onChangeText: (text: string) => void;
  maxLength: number;
  placeholder: string;
  accessibilityLabel: string;
  disabled?: boolean;
};

export function CountedTextField({
  value,
  onChangeText,
  maxLength,
  placeholder,
  accessibilityLabel,
  disabled = false,
}: CountedTextFieldProps) {
  // A generated or imported text can exceed the limit. It can then be shortened, but not extended.
  const limit = Math.max(maxLength, value.length);
  return (
    <View style={creationFormSharedStyles.inputWrap}>
      <TextInputExt.Native
        value={value}
        onChangeText={(text) => onChangeText(cutText(text, limit))}
        placeholder={placeholder}
        maxLength={limit}
        editable={!disabled}
        accessibilityLabel={accessibilityLabel}
        style={creationFormSharedStyles.input}
      />
      <Text style={[creationFormSharedStyles.charCount, styles.count]}>
        {value.length}/{maxLength}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ count: { marginTop: 0, marginLeft: 8 } });
