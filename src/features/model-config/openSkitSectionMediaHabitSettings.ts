import { ColorTone } from '@/shared/color-tone';
import type { MediaPromptFrameworkScene } from '@/shared/generation/habit';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import { SkitSectionMediaHabitContent } from './sheet/SkitSectionMediaHabitContent';

/** Opens the model settings, with the prompt frameworks of the given scene. */
export function openSkitSectionMediaHabitSettings({
  scene,
}: {
  scene: MediaPromptFrameworkScene;
}): void {
  void pageSheet.open({
    title: '模型配置',
    theme: ColorTone.Dark,
    content: SkitSectionMediaHabitContent,
    params: { scene },
  });
}
