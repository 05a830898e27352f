import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { VoicePickerContent } from './VoicePickerContent';

/** A place to hear voices and to look after one's own. */
export function CreateVoiceMaterialScreen() {
  return (
    <VoicePickerContent
      layout="page"
      params={{ mode: 'create', source: 'route' }}
      header={<ScreenHeader title="创建声音素材" />}
    />
  );
}
