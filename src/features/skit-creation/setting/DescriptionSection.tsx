import { memo } from 'react';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { SKIT_BIBLE_MAX_LEN } from '@/shared/creation/types';
import { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { createSkitEdit } from '../createSkitEdit';
import { SkitTextInputCard } from '../SkitTextInputCard';

const setBible = createSkitEdit(SkitDraftHelper.setBible);

export const DescriptionSection = memo(function DescriptionSection() {
  return (
    <SkitTextInputCard
      title="剧本设定"
      read={(draft) => draft.profile.bible}
      onChangeText={setBible}
      placeholder="描述故事的世界观、背景设定、核心规则等"
      maxLen={SKIT_BIBLE_MAX_LEN}
      scene={AiGenerateTextScene.SkitBible}
    />
  );
});
