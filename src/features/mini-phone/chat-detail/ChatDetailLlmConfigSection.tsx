import { openSkitSectionMediaHabitSettings } from '@/features/model-config/openSkitSectionMediaHabitSettings';
import type { MediaPromptFrameworkScene } from '@/shared/generation/habit';
import { DetailRow } from './DetailRow';
import { DetailSection } from './DetailSection';

type ChatDetailLlmConfigSectionProps = { visible: boolean; scene: MediaPromptFrameworkScene };

/** Opens the settings for the models that generate texts, images and videos. */
export function ChatDetailLlmConfigSection({ visible, scene }: ChatDetailLlmConfigSectionProps) {
  if (!visible) return null;
  return (
    <DetailSection>
      <DetailRow
        label="模型配置"
        trackName="模型配置"
        hasChevron
        onPress={() => openSkitSectionMediaHabitSettings({ scene })}
      />
    </DetailSection>
  );
}
