import { memo } from 'react';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { SKIT_CREATOR_NOTE_MAX_LEN } from '@/shared/creation/types';
import { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { createSkitEdit } from '../createSkitEdit';
import { SkitTextInputCard } from '../SkitTextInputCard';
import { readSkitContext } from './readSkitContext';

const setCreatorNote = createSkitEdit(SkitDraftHelper.setCreatorNote);

export const CreatorNoteSection = memo(function CreatorNoteSection() {
  return (
    <SkitTextInputCard
      title="创作寄语"
      read={(draft) => draft.creator_note}
      onChangeText={setCreatorNote}
      placeholder="告诉玩家如何获得最佳体验。"
      maxLen={SKIT_CREATOR_NOTE_MAX_LEN}
      scene={AiGenerateTextScene.SkitCreatorNote}
      getExpandContext={readSkitContext}
    />
  );
});
