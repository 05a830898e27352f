import { createSendableDrafts } from '@/platform/session/createSendableDrafts';
import { USER_TASK_SUBMIT_MAX_IMAGES } from '@/shared/energy/tasks';

/** An image on the device, identified by its `uri`. */
export type TaskPicture = { uri: string };

type TaskDraft = { text: string; pictures: readonly TaskPicture[] };

/** The unsent submission of each task. */
export const taskDrafts = createSendableDrafts<TaskDraft>(
  { text: '', pictures: [] },
  ({ text, pictures }) => text !== '' || pictures.length > 0,
  { name: 'task' },
);

export function addPickedPictures(
  pictures: readonly TaskPicture[],
  picked: readonly TaskPicture[],
): TaskPicture[] {
  // Browsers let the user choose more images than allowed.
  return [...pictures, ...picked].slice(0, USER_TASK_SUBMIT_MAX_IMAGES);
}
