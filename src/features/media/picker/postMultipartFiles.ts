import { apiClient } from '@/platform/server/apiClient';
import { type Caller, readCaller } from '@/platform/server/caller';
import type { UploadFilePart } from './types';

const DEFAULT_UPLOAD_TIMEOUT = 45000;

export type UploadRequest = {
  files: readonly UploadFilePart[];
  /** The user who started the upload. Defaults to the current user. */
  caller?: Caller;
};

/** Uploads all files in one request and returns the data of the response. */
export async function postMultipartFiles<T>(
  path: string,
  { files, caller = readCaller() }: UploadRequest,
  { fieldName = 'files', timeout = DEFAULT_UPLOAD_TIMEOUT } = {},
): Promise<T> {
  if (files.length === 0) throw new Error('request.files 不能为空');
  const form = new FormData();
  for (const file of files) appendMultipartFormFile(form, file, fieldName);
  const data = await apiClient.post<T | null>(path, form, {
    headers: { 'Content-Type': 'multipart/form-data' },
    timeout,
    caller,
  });
  if (data === null) throw new Error('上传失败');
  return data;
}

export function appendMultipartFormFile(
  form: FormData,
  part: UploadFilePart,
  fieldName = 'files',
): void {
  if ('blob' in part) form.append(fieldName, part.blob, part.name);
  // On a phone, the network layer reads the file from its URI.
  else form.append(fieldName, part as unknown as Blob);
}
