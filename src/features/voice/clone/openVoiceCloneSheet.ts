import { ColorTone } from '@/shared/color-tone';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import type { PageSheetResult } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { VoiceCloneContent } from './VoiceCloneContent';
import type { ClonedVoice, VoiceCloneParams } from './voiceSamples';

export function openVoiceCloneSheet(
  params: VoiceCloneParams = {},
): Promise<PageSheetResult<ClonedVoice>> {
  return pageSheet.open({
    title: '音色复刻',
    content: VoiceCloneContent,
    params,
    theme: ColorTone.Dark,
  });
}
