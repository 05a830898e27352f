import { memo } from 'react';
import { CountedTextField } from '@/features/creation-kit/form/CountedTextField';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { SKIT_TITLE_MAX_LEN } from '@/shared/creation/types';
import { createSkitEdit } from '../createSkitEdit';

const setNickname = createSkitEdit(SkitDraftHelper.setNickname);

export const TitleSection = memo(function TitleSection() {
  return (
    <FormSection title="剧本名称" required>
      <CountedTextField
        value={useSkitCreateStore(({ draft }) => draft.userFields.nickname)}
        onChangeText={setNickname}
        placeholder="为你的故事起一个名字"
        maxLength={SKIT_TITLE_MAX_LEN}
        accessibilityLabel="剧本名称"
      />
    </FormSection>
  );
});
