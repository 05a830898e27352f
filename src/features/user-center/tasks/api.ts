import { postMultipartFiles, type UploadRequest } from '@/features/media/picker/postMultipartFiles';
import { apiClient } from '@/platform/server/apiClient';
import { dropInnerNullRows } from '@/platform/server/dropNullRows';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import { fillEmpty } from '@/shared/creation/fill-empty';
import type { UserTaskDetail, UserTaskListItem } from '@/shared/energy/task-records';

const UPLOAD_TIMEOUT_MS = 45_000;
const UPLOAD_TIMEOUT_PER_PICTURE_MS = 15_000;

export function apiUserTaskGetList() {
  return apiClient.get<{ items?: UserTaskListItem[] | null }>('/user-task/getList');
}

const EMPTY_SUBMISSION = { image_urls: [''], text_content: '', reject_reason: '' };

export async function apiUserTaskGetDetail(
  { params }: { params: { user_task_id: string } },
  options?: ApiCallOptions,
): Promise<UserTaskDetail | null> {
  const path = '/user-task/getDetail';
  const task = dropInnerNullRows(
    await apiClient.get<UserTaskDetail | null>(path, { ...options, params }),
  );
  return task && fillEmpty(task, { my_submissions: [EMPTY_SUBMISSION] });
}

/** Returns the paths of the stored images. */
export function apiUserTaskUploadImages(request: UploadRequest) {
  return postMultipartFiles<{ image_urls: string[] }>('/user-task/uploadImages', request, {
    fieldName: 'images',
    timeout: Math.max(UPLOAD_TIMEOUT_MS, request.files.length * UPLOAD_TIMEOUT_PER_PICTURE_MS),
  });
}

export async function apiUserTaskSubmit(
  {
    bodyParams,
  }: { bodyParams: { user_task_id: string; text_content: string; image_urls: string[] } },
  options?: ApiCallOptions<unknown>,
): Promise<void> {
  await apiClient.post<unknown>('/user-task/submit', bodyParams, options);
}
