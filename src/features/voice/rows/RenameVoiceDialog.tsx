import { TrackReport } from '@/platform/analytics/TrackReport';
import { trackReport } from '@/platform/analytics/track';
import { showFailure } from '@/platform/server/showFailure';
import { TrackEventType } from '@/shared/analytics/events';
import type { VoiceMaterial } from '@/shared/speech/voice-material';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { BaseEditDialog } from '@/ui/overlays/editDialog/BaseEditDialog';
import { message } from '@/ui/overlays/toast/message';
import { apiVoiceMaterialsUpdate } from '../api';

const NAME_MAX_LENGTH = 50;

type RenameVoiceDialogProps = {
  /** `null` while the dialog is closed. */
  voice: VoiceMaterial | null;
  onRenamed: (voice: VoiceMaterial, displayName: string) => void;
  onCancel: () => void;
};

export function RenameVoiceDialog({ voice, onRenamed, onCancel }: RenameVoiceDialogProps) {
  const rename = async (text: string) => {
    trackReport({ event: TrackEventType.Click, name: '确认重命名音色' });
    if (!voice) return;
    const displayName = text.trim();
    if (!displayName) return message.error('音色名称不能为空');
    try {
      await apiVoiceMaterialsUpdate({
        params: { id: voice.voice_material_id },
        bodyParams: { display_name: displayName },
      });
    } catch (error) {
      showFailure(error, (reason) => `重命名失败：${reason}`);
      return;
    }
    onRenamed(voice, displayName);
    message.success('重命名成功');
  };

  const cancel = () => {
    trackReport({ event: TrackEventType.Click, name: '取消重命名音色' });
    onCancel();
  };

  return (
    <TrackReport name="重命名音色弹框" event={TrackEventType.Expose} enabled={voice !== null}>
      <BaseEditDialog
        visible={voice !== null}
        title="重命名音色"
        initialValue={voice?.display_name ?? ''}
        onConfirm={rename}
        onCancel={cancel}
      >
        {({ value, setValue, isSubmitting, submit }) => (
          <TextInputExt
            mode="outlined"
            label="音色名称"
            value={value}
            onChangeText={setValue}
            maxLength={NAME_MAX_LENGTH}
            autoFocus
            returnKeyType="done"
            onSubmitEditing={submit}
            disabled={isSubmitting}
          />
        )}
      </BaseEditDialog>
    </TrackReport>
  );
}
