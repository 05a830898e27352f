import { memo } from 'react';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { SKIT_SAMPLE_DIALOGUE_MAX_LEN } from '@/shared/creation/types';
import { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { createSkitEdit } from '../createSkitEdit';
import { SkitTextInputCard } from '../SkitTextInputCard';
import { readSkitContext } from './readSkitContext';

const setSampleDialogue = createSkitEdit(SkitDraftHelper.setSampleDialogue);

export const SampleDialogueSection = memo(function SampleDialogueSection() {
  return (
    <SkitTextInputCard
      title="样例对话/文风"
      read={(draft) => draft.profile.sample_dialogue}
      onChangeText={setSampleDialogue}
      placeholder="给 AI「喂」一点性格样本，它会模仿得更像。"
      maxLen={SKIT_SAMPLE_DIALOGUE_MAX_LEN}
      scene={AiGenerateTextScene.SkitSampleDialogue}
      getExpandContext={readSkitContext}
    />
  );
});
