import type { UploadFilePart } from '@/features/media/picker/types';
import type { RecordedSound } from '@/platform/device/audioRecorderTypes';
import type { PickedFile } from '@/platform/device/filePicker';
import type { PickedMediaAsset } from '@/platform/device/imagePicker';
import type { Caller } from '@/platform/server/caller';
import { createWriteQueue } from '@/platform/server/createWriteQueue';
import { findNewEntry } from '@/platform/server/findNewEntry';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import { resolveFileMimeType } from '@/shared/chat/media-types';
import {
  VOICE_MATERIAL_CLONE_MAX_RECORD_SECONDS,
  VOICE_MATERIAL_CLONE_MIN_RECORD_SECONDS,
  VoiceMaterialSource,
} from '@/shared/speech/voice-material';
import {
  apiVoiceMaterialsClone,
  apiVoiceMaterialsGetList,
  apiVoiceMaterialsUploadSample,
  apiVoiceMaterialsUploadSampleFile,
} from '../api';
import { readLocalUriAsDataUrl } from './readLocalUriAsDataUrl';

/** The text that the user reads aloud. It is also the preview text of the new voice. */
export const SAMPLE_SCRIPT =
  '今天我们不出门了，要不要一起做顿大餐？冰箱里还有昨天剩下的食材，刚好可以清一清。你负责切菜，我来炒，好不好？';

/** Uploads a recording and returns its address. */
export async function uploadRecording(
  sound: RecordedSound | null,
  caller: Caller,
): Promise<string> {
  if (!sound) throw new Error('未获取到录音文件');
  const dataUrl = await readLocalUriAsDataUrl(sound.uri, sound.type);
  const fileName = `voice-clone-sample.${sound.extension}`;
  return readAddress(
    await apiVoiceMaterialsUploadSample({ bodyParams: { dataUrl, fileName }, caller }),
  );
}

export function assertSampleLength(durationMs: number): void {
  const seconds = Math.floor(durationMs / 1000);
  if (seconds < VOICE_MATERIAL_CLONE_MIN_RECORD_SECONDS) {
    throw new Error(`请至少录制 ${VOICE_MATERIAL_CLONE_MIN_RECORD_SECONDS} 秒`);
  }
  if (seconds > VOICE_MATERIAL_CLONE_MAX_RECORD_SECONDS) {
    throw new Error(`录音时长不能超过 ${VOICE_MATERIAL_CLONE_MAX_RECORD_SECONDS} 秒`);
  }
}

/** Uploads an audio file, or a video for its audio, and returns the address. */
export async function uploadSampleFile(file: PickedFile, caller: Caller): Promise<string> {
  return readAddress(await apiVoiceMaterialsUploadSampleFile(buildSamplePart(file), caller));
}

export function buildSamplePart({ uri, name, mimeType, file }: PickedFile): UploadFilePart {
  if (file) return { blob: file, name };
  const type = resolveFileMimeType({ mimeType, fileName: name });
  if (!type) throw new Error('无法识别文件类型');
  return { uri, name, type };
}

export function toSampleFile({
  uri,
  fileName,
  fileSize,
  mimeType,
  file,
}: PickedMediaAsset): PickedFile {
  const name = fileName || uri.split('/').at(-1) || 'album-video.mp4';
  return { uri, name, mimeType, size: fileSize, file };
}

function readAddress({ sample_audio_url }: { sample_audio_url?: string }): string {
  if (!sample_audio_url) throw new Error('上传样本失败');
  return sample_audio_url;
}

export type VoiceCloneParams = {
  /** Where the sheet was opened from. */
  source?: string;
  /**
   * Called after each attempt that may have created a voice, even if the sheet has closed or the
   * outcome is unknown.
   */
  onCloningEnd?: () => void;
};

export type ClonedVoice = { voice_material_id: string };

/** Clones one sample at a time, because a new voice doesn't show which sample it was made from. */
const queueWrite = createWriteQueue<'clone'>();
/**
 * The voices that `cloneSample` has already returned. Another attempt must not mistake one of them
 * for its own result.
 */
const assignedVoiceIds = new Set<string>();

/**
 * Creates a voice from an uploaded sample. `file` identifies a chosen file, so that a retry finds
 * the voice of an earlier attempt. Recordings have no `file`, because each one becomes a new voice.
 */
export async function cloneSample(sampleAddress: string, file?: string): Promise<ClonedVoice> {
  const bodyParams = { sample_audio_url: sampleAddress, preview_text: SAMPLE_SCRIPT };
  const options: ApiCallOptions<ClonedVoice> = {
    patience: 'longest',
    operationKey: file && `voice ${file}`,
    requiredField: 'voice_material_id',
    ifLost: findNewEntry({
      read: async (readOptions) => {
        const params = { source: VoiceMaterialSource.User, keyword: '' };
        return (await apiVoiceMaterialsGetList({ params }, readOptions)).items;
      },
      idOf: (voice) => voice.voice_material_id,
      find: (voices) => voices.find((voice) => !assignedVoiceIds.has(voice.voice_material_id)),
    }),
  };
  const { voice_material_id } = await queueWrite('clone', () =>
    apiVoiceMaterialsClone({ bodyParams }, options),
  );
  if (!voice_material_id) throw new Error('复刻失败');
  assignedVoiceIds.add(voice_material_id);
  return { voice_material_id };
}
