import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { VoicePickerContent } from './VoicePickerContent';

/** Lets the user listen to voices and manage their own. */
export function CreateVoiceMaterialScreen() {
  return (
    <VoicePickerContent
      layout="page"
      params={{ mode: 'create', source: 'route' }}
      header={<ScreenHeader title="创建声音素材" />}
    />
  );
}
