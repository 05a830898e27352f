import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import {
  type CharacterFormFieldDef,
  type CharacterFormKind,
  resolveSectionTitleExtras,
} from '@/shared/creation/form-schema';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import type { CharacterForm } from '../form/useCharacterForm';
import { type UserTextKey, useBufferedText } from './useBufferedText';

type UserTextSectionProps = {
  form: CharacterForm;
  row: CharacterFormFieldDef;
  fieldKey: UserTextKey;
  draftText: string;
  draftRevision: number;
  entryContext: CharacterFormKind;
  disabled: boolean;
  titleTrailing?: ReactNode;
};

/** The text field for the character's name or introduction. */
export const UserTextSection = memo(function UserTextSection({
  form: { registerField, flushDraft },
  row,
  fieldKey,
  draftText,
  draftRevision,
  entryContext,
  disabled,
  titleTrailing,
}: UserTextSectionProps) {
  const { text, type } = useBufferedText({ registerField, fieldKey, draftText, draftRevision });
  const isMultiline = row.widget === 'multiline';
  return (
    <FormSection
      title={row.label}
      required={row.required}
      {...resolveSectionTitleExtras(entryContext, row)}
      trailing={titleTrailing}
    >
      <View
        style={
          isMultiline ? creationFormSharedStyles.textAreaShell : creationFormSharedStyles.inputWrap
        }
      >
        <TextInputExt.Native
          accessibilityLabel={row.label}
          placeholder={row.placeholder}
          multiline={isMultiline}
          clearable={isMultiline}
          value={text}
          onChangeText={type}
          onBlur={flushDraft}
          editable={!disabled}
          style={[
            isMultiline ? creationFormSharedStyles.textArea : creationFormSharedStyles.input,
            isMultiline && styles.besideClear,
          ]}
        />
      </View>
    </FormSection>
  );
});

const styles = StyleSheet.create({
  // Leaves space for the clear button in the corner.
  besideClear: { paddingRight: 16 },
});
