import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import type { CharacterDraftPatch } from '@/shared/creation/draft-patch';
import { CHARACTER_LIMITS, type CharacterDraft } from '@/shared/creation/types';
import { cutText } from '@/shared/util/text';
import { TextInputExt } from '@/ui/controls/TextInputExt';

type AgeSectionProps = {
  draft: CharacterDraft;
  onPatchDraft: (patch: CharacterDraftPatch) => void;
  disabled?: boolean;
};

const { AGE_MAX_LEN } = CHARACTER_LIMITS;

export const AgeSection = memo(function AgeSection({
  draft,
  onPatchDraft,
  disabled = false,
}: AgeSectionProps) {
  // Drafts that the server holds may lack it.
  const age = draft.profile?.年龄 ?? '';
  return (
    <FormSection title="年龄" required>
      <View style={creationFormSharedStyles.inputWrap}>
        <TextInputExt.Native
          value={age}
          onChangeText={(text) => onPatchDraft({ profile: { 年龄: cutText(text, AGE_MAX_LEN) } })}
          placeholder="如：25岁"
          maxLength={AGE_MAX_LEN}
          editable={!disabled}
          accessibilityLabel="年龄"
          style={creationFormSharedStyles.input}
        />
        <Text style={[creationFormSharedStyles.charCount, styles.count]}>
          {age.length}/{AGE_MAX_LEN}
        </Text>
      </View>
    </FormSection>
  );
});

const styles = StyleSheet.create({ count: { marginTop: 0, marginLeft: 8 } });
