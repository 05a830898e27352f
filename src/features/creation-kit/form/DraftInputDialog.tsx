import { useIsFocused } from 'expo-router';
import { memo } from 'react';
import { StyleSheet, Text, type TextInputProps } from 'react-native';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { BaseEditDialog } from '@/ui/overlays/editDialog/BaseEditDialog';

type DraftInputDialogProps = Pick<
  TextInputProps,
  'placeholder' | 'multiline' | 'keyboardType' | 'autoCapitalize' | 'autoCorrect'
> & {
  visible: boolean;
  title: string;
  /** The text in the field each time the dialog opens. */
  initialValue: string;
  label?: string;
  allowEmpty?: boolean;
  /** Receives the trimmed text. The caller has to close the dialog. */
  onConfirm: (text: string) => unknown;
  onDismiss: () => void;
};

export const DraftInputDialog = memo(function DraftInputDialog({
  visible,
  title,
  initialValue,
  label,
  allowEmpty = true,
  onConfirm,
  onDismiss,
  multiline = false,
  ...field
}: DraftInputDialogProps) {
  const isFocused = useIsFocused();
  return (
    <BaseEditDialog
      usePortal
      visible={visible}
      isSuspended={!isFocused}
      title={title}
      initialValue={initialValue}
      onConfirm={async (text) => onConfirm(text.trim())}
      onCancel={onDismiss}
      isDisabled={(text, isSubmitting) => isSubmitting || (!allowEmpty && !text.trim())}
    >
      {({ value, setValue, error, isSubmitting, submit }) => (
        <>
          <TextInputExt
            {...field}
            mode="outlined"
            label={label}
            multiline={multiline}
            style={multiline && styles.paragraph}
            value={value}
            onChangeText={setValue}
            onSubmitEditing={multiline ? undefined : submit}
            autoFocus
            disabled={isSubmitting}
            error={Boolean(error)}
            right={
              value !== '' &&
              !isSubmitting && (
                <TextInputExt.Icon
                  icon="close-circle-outline"
                  accessibilityLabel="清空"
                  onPress={() => setValue('')}
                />
              )
            }
          />
          {error && <Text style={styles.error}>{error}</Text>}
        </>
      )}
    </BaseEditDialog>
  );
});

const styles = StyleSheet.create({
  paragraph: { minHeight: 132 },
  error: { marginTop: 8, fontSize: 12, color: '#e74c3c' },
});
