import { readUploadFile } from '@/platform/device/files';
import { type Caller, readCaller } from '@/platform/server/caller';
import { showUnreported } from '@/platform/server/showUnreported';
import { apiUserTaskSubmit, apiUserTaskUploadImages } from './api';
import type { TaskPicture } from './taskDrafts';

type Submission = { text: string; pictures: readonly TaskPicture[] };

/** Tells whether the server has taken it; a failure has been shown. */
export async function submitTask(taskId: string, { text, pictures }: Submission): Promise<boolean> {
  const caller = readCaller();
  try {
    const image_urls = pictures.length > 0 ? await uploadPictures(pictures, caller) : [];
    const bodyParams = { user_task_id: taskId, text_content: text, image_urls };
    await apiUserTaskSubmit({ bodyParams }, { caller });
    return true;
  } catch (error) {
    showUnreported(error, '提交失败');
    return false;
  }
}

async function uploadPictures(pictures: readonly TaskPicture[], caller: Caller): Promise<string[]> {
  const files = await Promise.all(pictures.map(readUploadFile));
  const { image_urls } = await apiUserTaskUploadImages({ files, caller });
  if (!image_urls?.length) throw new Error('图片上传失败');
  return image_urls;
}
