import { apiClient } from '@/platform/server/apiClient';
import { type Caller, readCaller } from '@/platform/server/caller';
import type { UploadFilePart } from './types';

const DEFAULT_UPLOAD_TIMEOUT = 45000;

export type UploadRequest = {
  files: readonly UploadFilePart[];
  /** For whom the files were prepared, where that took time. */
  caller?: Caller;
};

/** Sends all files in one request and gives the answer's data. */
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
  // The phone's network layer reads the file from its address.
  else form.append(fieldName, part as unknown as Blob);
}
