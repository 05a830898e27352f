import { memo } from 'react';
import { CountedTextField } from '@/features/creation-kit/form/CountedTextField';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import type { CharacterDraftPatch } from '@/shared/creation/draft-patch';
import { CHARACTER_LIMITS } from '@/shared/creation/types';

type AgeSectionProps = {
  age: string | undefined;
  onPatchDraft: (patch: CharacterDraftPatch) => void;
  disabled?: boolean;
};

export const AgeSection = memo(function AgeSection({
  age,
  onPatchDraft,
  disabled = false,
}: AgeSectionProps) {
  return (
    <FormSection title="年龄" required>
      <CountedTextField
        value={age ?? ''}
        onChangeText={(text) => onPatchDraft({ profile: { 年龄: text } })}
        placeholder="如：25岁"
        maxLength={CHARACTER_LIMITS.AGE_MAX_LEN}
        accessibilityLabel="年龄"
        disabled={disabled}
      />
    </FormSection>
  );
});
