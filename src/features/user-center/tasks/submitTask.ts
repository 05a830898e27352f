import { normalizeImageForUpload } from '@/features/media/picker/normalizeImageForUpload';
import type { UploadFilePart } from '@/features/media/picker/types';
import { type Caller, readCaller } from '@/platform/server/caller';
import { findNewEntry } from '@/platform/server/findNewEntry';
import { showFailure } from '@/platform/server/showFailure';
import type { UserTaskSubmission } from '@/shared/energy/task-records';
import { trimText } from '@/shared/util/text';
import { apiUserTaskGetDetail, apiUserTaskSubmit, apiUserTaskUploadImages } from './api';
import type { TaskPicture } from './taskDrafts';
import { readKnownSubmissions } from './useUserTask';

type Submission = { text: string; pictures: readonly TaskPicture[] };

/** Returns true if the server is known to have accepted the submission. */
export async function submitTask(taskId: string, submission: Submission): Promise<boolean> {
  const { text, pictures } = submission;
  const caller = readCaller();
  try {
    const image_urls = pictures.length > 0 ? await uploadPictures(pictures, caller) : [];
    const bodyParams = { user_task_id: taskId, text_content: text, image_urls };
    const uris = pictures.map(({ uri }) => uri);
    await apiUserTaskSubmit(
      { bodyParams },
      {
        patience: 'long',
        // Identifies a retry by the images' local addresses, because each upload assigns new ones.
        operationKey: uris.length > 0 ? JSON.stringify(['task', taskId, text, uris]) : undefined,
        ifLost: findNewEntry({
          read: async (options) => {
            const task = await apiUserTaskGetDetail({ params: { user_task_id: taskId } }, options);
            return task?.my_submissions ?? [];
          },
          idOf: ({ submission_id }) => submission_id,
          knownIds: readKnownSubmissions(taskId)?.map(({ submission_id }) => submission_id),
          find: (submissions) => submissions.find((entry) => isSame(entry, submission)),
        }),
      },
    );
    return true;
  } catch (error) {
    showFailure(error, '提交失败');
    return false;
  }
}

const isSame = ({ text_content, image_urls }: UserTaskSubmission, { text, pictures }: Submission) =>
  trimText(text_content) === trimText(text) && image_urls.length === pictures.length;

async function uploadPictures(pictures: readonly TaskPicture[], caller: Caller): Promise<string[]> {
  const files: UploadFilePart[] = [];
  // One after another, because a phone could run out of memory.
  for (const { uri } of pictures) files.push(await normalizeImageForUpload(uri));
  const { image_urls } = await apiUserTaskUploadImages({ files, caller });
  if (!image_urls?.length) throw new Error('图片上传失败');
  return image_urls;
}
