import { memo } from 'react';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { SKIT_SYNOPSIS_MAX_LEN } from '@/shared/creation/types';
import { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { createSkitEdit } from '../createSkitEdit';
import { SkitTextInputCard } from '../SkitTextInputCard';
import { readSkitContext } from './readSkitContext';

const setIntroduction = createSkitEdit(SkitDraftHelper.setIntroduction);

export const SynopsisSection = memo(function SynopsisSection() {
  return (
    <SkitTextInputCard
      title="剧本简介（仅广场展示）"
      read={(draft) => draft.userFields.introduction}
      onChangeText={setIntroduction}
      placeholder="一段吸引人的简介，让玩家了解故事背景。"
      maxLen={SKIT_SYNOPSIS_MAX_LEN}
      scene={AiGenerateTextScene.SkitIntroduction}
      getExpandContext={readSkitContext}
    />
  );
});
