import { StyleSheet, Text, type TextInputProps } from 'react-native';
import { isTrimmedEmpty } from '@/shared/util/text';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { BaseEditDialog } from './BaseEditDialog';

type TextEditDialogProps = {
  visible: boolean;
  title: string;
  initialValue?: string;
  placeholder?: string;
  multiline?: boolean;
  keyboardType?: TextInputProps['keyboardType'];
  maxLength?: number;
  /** Receives the text as typed, including spaces around it. */
  onConfirm: (text: string) => Promise<unknown>;
  onCancel: () => void;
};

export function TextEditDialog({
  visible,
  title,
  initialValue = '',
  placeholder = '',
  multiline = false,
  keyboardType = 'default',
  maxLength,
  onConfirm,
  onCancel,
}: TextEditDialogProps) {
  return (
    <BaseEditDialog
      visible={visible}
      title={title}
      initialValue={initialValue}
      onConfirm={onConfirm}
      onCancel={onCancel}
      isDisabled={(text, isSubmitting) => isSubmitting || isTrimmedEmpty(text)}
    >
      {({ value, setValue, error, isSubmitting, submit }) => (
        <>
          <TextInputExt
            mode="outlined"
            value={value}
            onChangeText={setValue}
            placeholder={placeholder}
            multiline={multiline}
            numberOfLines={multiline ? 3 : 1}
            keyboardType={keyboardType}
            maxLength={maxLength}
            autoFocus
            onSubmitEditing={multiline ? undefined : submit}
            style={multiline && styles.threeLines}
            error={Boolean(error)}
            disabled={isSubmitting}
          />
          {error && <Text style={styles.error}>{error}</Text>}
        </>
      )}
    </BaseEditDialog>
  );
}

const styles = StyleSheet.create({
  threeLines: { minHeight: 96 },
  error: { marginTop: 8, fontSize: 12, color: '#e74c3c' },
});
