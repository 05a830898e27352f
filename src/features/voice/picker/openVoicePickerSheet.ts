import { ColorTone } from '@/shared/color-tone';
import type { VoiceChoice } from '@/shared/creation/types';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import type { PageSheetResult } from '@/ui/overlays/pageSheet/usePageSheetStore';
import type { VoicePickerParams } from './types';
import { VoicePickerContent } from './VoicePickerContent';

type VoicePickerSheetOptions = VoicePickerParams & { sheetTitle?: string };

export function openVoicePickerSheet({
  mode = 'create',
  source,
  initial,
  onVoiceDeleted,
  sheetTitle,
}: VoicePickerSheetOptions = {}): Promise<PageSheetResult<VoiceChoice>> {
  return pageSheet.open({
    title: sheetTitle || (mode === 'edit' && initial ? '设置角色声音' : '创建声音素材'),
    content: VoicePickerContent,
    params: { mode, source, initial, onVoiceDeleted },
    maxHeightRatio: 0.94,
    theme: ColorTone.Dark,
  });
}
