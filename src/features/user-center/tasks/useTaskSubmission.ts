import { useNavigation } from 'expo-router';
import { useRef, useState } from 'react';
import { ensureMediaLibraryPermission } from '@/features/media/picker/ensureMediaLibraryPermission';
import { trackReport } from '@/platform/analytics/track';
import { chooseFromSystem } from '@/platform/device/imagePicker';
import { readCaller } from '@/platform/server/caller';
import { showFailure } from '@/platform/server/showFailure';
import { AnalyticsEventName } from '@/shared/analytics/events';
import { USER_TASK_SUBMIT_MAX_IMAGES } from '@/shared/energy/tasks';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { submitTask } from './submitTask';
import { addPickedPictures, taskDrafts } from './taskDrafts';
import { reloadUserTask } from './useUserTask';

/** Manages the user's submission for a task, from the draft to sending it. */
export function useTaskSubmission(taskId: string) {
  const navigation = useNavigation();
  const guardPick = usePressGuard();
  const { text, pictures, sending } = taskDrafts.useDraft(taskId);
  const [isSubmitted, setSubmitted] = useState(false);
  const hasLeft = useRef(false);
  usePageClosed(() => {
    hasLeft.current = true;
    taskDrafts.leave(taskId);
  });

  const addPictures = async () => {
    const remaining = USER_TASK_SUBMIT_MAX_IMAGES - taskDrafts.read(taskId).pictures.length;
    if (remaining <= 0) return message.info(`最多 ${USER_TASK_SUBMIT_MAX_IMAGES} 张`);
    const writer = readCaller();
    try {
      if (!(await ensureMediaLibraryPermission())) return;
      const picked = await chooseFromSystem({
        mediaTypes: ['images'],
        allowsMultipleSelection: remaining > 1,
        selectionLimit: remaining,
      });
      if (picked.length === 0 || hasLeft.current || readCaller() !== writer) return;
      const current = taskDrafts.read(taskId).pictures;
      taskDrafts.write(taskId, { pictures: addPickedPictures(current, picked) });
    } catch (error) {
      showFailure(error, '选择失败');
    }
  };

  const submit = async () => {
    const draft = taskDrafts.read(taskId);
    if (draft.text.trim() === '' && draft.pictures.length === 0) {
      return message.info('请至少填写说明或上传一张图片');
    }
    await taskDrafts.sendOnce(taskId, async () => {
      const isAccepted = await submitTask(taskId, draft);
      if (isAccepted) {
        trackReport({ event: AnalyticsEventName.UserTaskSubmitSuccess, name: '任务提交成功' });
        setSubmitted(true);
        if (!navigation.isFocused()) message.success('提交成功！');
      }
      // Also reloads after a failure, because the submission may have arrived anyway, or the task
      // may have reached its limit.
      void reloadUserTask(taskId);
      return isAccepted;
    });
  };

  return {
    text,
    pictures,
    isSubmitting: sending !== null,
    isSubmitted,
    setText: (newText: string) => taskDrafts.write(taskId, { text: newText }),
    addPictures: () => guardPick(addPictures),
    removePicture: (uri: string) =>
      taskDrafts.write(taskId, {
        pictures: taskDrafts.read(taskId).pictures.filter((picture) => picture.uri !== uri),
      }),
    submit,
  };
}
