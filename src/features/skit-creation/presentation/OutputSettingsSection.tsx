import { memo } from 'react';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { SKIT_OUTPUT_SETTINGS_MAX_LEN } from '@/shared/creation/types';
import { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { createSkitEdit } from '../createSkitEdit';
import { SkitTextInputCard } from '../SkitTextInputCard';
import { readSkitContext } from './readSkitContext';

const setOutputSettings = createSkitEdit(SkitDraftHelper.setOutputSettings);

export const OutputSettingsSection = memo(function OutputSettingsSection() {
  return (
    <SkitTextInputCard
      title="输出设定"
      read={(draft) => draft.profile.output_settings}
      onChangeText={setOutputSettings}
      placeholder="规定 AI 的情绪表达和演出侧重。"
      maxLen={SKIT_OUTPUT_SETTINGS_MAX_LEN}
      scene={AiGenerateTextScene.SkitOutputSettings}
      getExpandContext={readSkitContext}
    />
  );
});
