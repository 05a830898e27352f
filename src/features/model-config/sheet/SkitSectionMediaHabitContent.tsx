import type { MediaPromptFrameworkScene } from '@/shared/generation/habit';
import type { PageSheetContentProps } from '@/ui/overlays/pageSheet/usePageSheetStore';

type SkitSectionMediaHabitContentProps = PageSheetContentProps<
  { scene: MediaPromptFrameworkScene },
  void
>;

export function SkitSectionMediaHabitContent(_props: SkitSectionMediaHabitContentProps) {
  return null;
}
