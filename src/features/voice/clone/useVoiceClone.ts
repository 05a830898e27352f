import { useEffect, useRef, useState } from 'react';
import { audioRecorder } from '@/platform/device/audioRecorder';
import { type PickedFile, pickFile } from '@/platform/device/filePicker';
import { chooseFromSystem } from '@/platform/device/imagePicker';
import { ApiClientError } from '@/platform/server/ApiClientError';
import { type Caller, readCaller } from '@/platform/server/caller';
import { showFailure } from '@/platform/server/showFailure';
import { AUDIO_MIME_WILDCARD } from '@/shared/chat/media-types';
import {
  VOICE_MATERIAL_CLONE_MAX_RECORD_SECONDS,
  VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_BYTES,
  VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_MB,
} from '@/shared/speech/voice-material';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { silencePlayback } from '../playback/silencePlayback';
import {
  assertSampleLength,
  type ClonedVoice,
  cloneSample,
  toSampleFile,
  uploadRecording,
  uploadSampleFile,
} from './voiceSamples';

export type ClonePhase = 'idle' | 'recording' | 'submitting';

type VoiceCloneOptions = {
  /** False after the sheet has closed, while the hook may still be working. */
  isOpen: boolean;
  onCloned: (voice: ClonedVoice) => void;
  /** Called after each attempt that may have created a voice. */
  onCloningEnd?: () => void;
};

/** Creates a voice from a file, or from a recording made while the user holds a button. */
export function useVoiceClone({ isOpen, onCloned, onCloningEnd }: VoiceCloneOptions) {
  const newest = useNewest({ isOpen, onCloned, onCloningEnd });
  const guard = usePressGuard();
  const [phase, setPhase] = useState<ClonePhase>('idle');
  /** A ref, because a tap can arrive before the last change has rendered. */
  const current = useRef<{ phase: ClonePhase; isHeld: boolean; isStarting: boolean }>({
    phase: 'idle',
    isHeld: false,
    isStarting: false,
  }).current;

  const enter = (next: ClonePhase) => {
    current.phase = next;
    setPhase(next);
  };

  useEffect(() => {
    audioRecorder.requestPermission().then((isGranted) => {
      if (!isGranted && newest.current.isOpen) message.error('需要麦克风权限才能复刻音色');
    });
  }, []);

  useEffect(() => {
    if (isOpen) return;
    audioRecorder.cancel();
    if (current.phase === 'recording') enter('idle');
  }, [isOpen]);

  const submit = async (upload: (caller: Caller) => Promise<string>, file?: string) => {
    const caller = readCaller();
    enter('submitting');
    try {
      const address = await upload(caller);
      if (!newest.current.isOpen) return enter('idle');
      const voice = await cloneSample(address, file).finally(newest.current.onCloningEnd);
      message.success(
        newest.current.isOpen ? '音色复刻成功' : '音色复刻成功，可在「我的素材」中找到',
      );
      newest.current.onCloned(voice);
    } catch (error) {
      audioRecorder.cancel();
      enter('idle');
      // After the sheet has closed, shows only the errors of requests.
      if (newest.current.isOpen || ApiClientError.isApiClientError(error)) {
        showFailure(error, (reason) => `复刻失败：${reason}`);
      }
    }
  };

  const startRecording = async () => {
    current.isStarting = true;
    try {
      silencePlayback(); // playback would be recorded too
      const isRecording = await audioRecorder.start({
        maxSeconds: VOICE_MATERIAL_CLONE_MAX_RECORD_SECONDS,
      });
      if (!isRecording) return;
    } catch (error) {
      if (newest.current.isOpen) showFailure(error, (reason) => `无法开始录音：${reason}`);
      return;
    } finally {
      current.isStarting = false;
    }
    enter('recording');
    if (!current.isHeld) submitRecording();
  };

  const submitRecording = () =>
    submit(async (caller) => {
      // Checked first, because the recorder may fail to stop a very short recording.
      assertSampleLength(audioRecorder.status().durationMs);
      return uploadRecording(await audioRecorder.stop(), caller);
    });

  const submitFile = (pick: () => Promise<PickedFile | null | undefined>) =>
    guard(async () => {
      const file = await pick().catch((error) => {
        showFailure(error, (reason) => `复刻失败：${reason}`); // e.g. a cloud file is unavailable
        return null;
      });
      if (!file || current.phase !== 'idle' || !newest.current.isOpen) return;
      if (file.size && file.size > VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_BYTES) {
        message.error(`文件不能超过 ${VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_MB}MB`);
        return;
      }
      await submit((caller) => uploadSampleFile(file, caller), `${file.name} ${file.size}`);
    });

  return {
    phase,
    holdRecording: () => {
      current.isHeld = true;
      if (current.phase === 'idle' && !current.isStarting && newest.current.isOpen) {
        void startRecording();
      }
    },
    releaseRecording: () => {
      current.isHeld = false;
      if (current.phase === 'recording') void submitRecording();
    },
    pickAudio: () => submitFile(() => pickFile(AUDIO_MIME_WILDCARD)),
    pickVideo: () =>
      submitFile(async () => {
        const [video] = await chooseFromSystem({ mediaTypes: ['videos'] });
        return video && toSampleFile(video);
      }),
  };
}
