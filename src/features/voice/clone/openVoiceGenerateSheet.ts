import { ColorTone } from '@/shared/color-tone';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import type { PageSheetResult } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { VoiceGenerateContent } from './VoiceGenerateContent';

export function openVoiceGenerateSheet(
  params: Record<string, unknown> = {},
): Promise<PageSheetResult> {
  return pageSheet.open({
    title: '音色生成',
    content: VoiceGenerateContent,
    params,
    theme: ColorTone.Dark,
  });
}
