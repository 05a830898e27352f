import { postMultipartFiles } from '@/features/media/picker/postMultipartFiles';
import type { UploadFilePart } from '@/features/media/picker/types';
import { apiClient } from '@/platform/server/apiClient';
import type { Caller } from '@/platform/server/caller';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { VoiceMaterial, VoiceMaterialSource } from '@/shared/speech/voice-material';

type VoiceRequest = { params: { id: string } };

export type VoiceMaterialsQuery = {
  source: VoiceMaterialSource;
  /** The id of the last loaded voice. Omitted for the first page. */
  cursor?: string;
  keyword: string;
  gender?: string;
  age_group?: string;
};

export function apiVoiceMaterialsGetList(
  { params }: { params: VoiceMaterialsQuery },
  options?: ReadOptions,
): Promise<{ items: VoiceMaterial[]; nullRows?: number }> {
  return apiClient.get('/voice-materials/getList', { ...options, params });
}

/** Returns the default voice, if any. Shows no errors, because only its name is displayed. */
export function apiVoiceMaterialsGetDefaultGlobal(): Promise<VoiceMaterial | null> {
  return apiClient.get('/voice-materials/getDefaultGlobal', { silentError: true });
}

export function apiVoiceMaterialsGetById({ params }: VoiceRequest): Promise<VoiceMaterial | null> {
  return apiClient.get('/voice-materials/getById', { params });
}

/** Returns the characters and stories that use the voice. */
export function apiVoiceMaterialsGetDeleteImpact(
  { params }: VoiceRequest,
  options?: ApiCallOptions,
): Promise<{ agents: { nickname: string }[] }> {
  return apiClient.get('/voice-materials/getDeleteImpact', { ...options, params });
}

export async function apiVoiceMaterialsUpdate({
  params,
  bodyParams,
}: VoiceRequest & { bodyParams: { display_name: string } }): Promise<void> {
  await apiClient.post('/voice-materials/update', bodyParams, { params, ifLost: 'sendAgain' });
}

export async function apiVoiceMaterialsDelete(
  { params }: VoiceRequest,
  options?: ApiCallOptions<unknown>,
): Promise<void> {
  await apiClient.post('/voice-materials/delete', {}, { ...options, params });
}

type UploadedSample = { sample_audio_url?: string };

/** Uploads a recording as a data URL. */
export function apiVoiceMaterialsUploadSample({
  bodyParams,
  caller,
}: {
  bodyParams: { dataUrl: string; fileName: string };
  caller?: Caller;
}): Promise<UploadedSample> {
  return apiClient.post('/voice-materials/uploadSample', bodyParams, { caller });
}

/** Uploads an audio file, or a video from which the server extracts the audio. */
export function apiVoiceMaterialsUploadSampleFile(
  file: UploadFilePart,
  caller?: Caller,
): Promise<UploadedSample> {
  return postMultipartFiles(
    '/voice-materials/uploadSampleFile',
    { files: [file], caller },
    { timeout: 120000 },
  );
}

export function apiVoiceMaterialsClone(
  { bodyParams }: { bodyParams: { sample_audio_url: string; preview_text: string } },
  options?: ApiCallOptions<{ voice_material_id?: string }>,
): Promise<{ voice_material_id?: string }> {
  return apiClient.post('/voice-materials/clone', bodyParams, options);
}

export function apiVoiceMaterialsGetQuota({
  params,
}: {
  params?: Record<string, string>;
} = {}): Promise<unknown> {
  return apiClient.get('/voice-materials/getQuota', { params });
}

export function apiVoiceMaterialsPreview({
  params,
  bodyParams = {},
}: {
  params?: Record<string, string>;
  bodyParams?: Record<string, unknown>;
} = {}): Promise<unknown> {
  return apiClient.post('/voice-materials/preview', bodyParams, { params });
}
