import { useQuery } from '@tanstack/react-query';
import { assertFound } from '@/platform/server/ApiClientError';
import { queryClient } from '@/platform/server/queryClient';
import type { UserTaskDetail } from '@/shared/energy/task-records';
import { useReturn } from '@/ui/hooks/useReturn';
import { apiUserTaskGetDetail } from './api';

const taskQuery = (taskId: string, options?: { silentError: boolean }) => ({
  queryKey: ['user-task', taskId],
  queryFn: async () => {
    const task = await apiUserTaskGetDetail({ params: { user_task_id: taskId } }, options);
    assertFound(task, '任务不存在或已下架');
    return task;
  },
  // Discards the task when its page closes, so that the next visit doesn't begin with old data.
  gcTime: 0,
});

/** Loads a task. The old data stays visible during a reload. */
export function useUserTask(taskId: string) {
  const { data: task, error, isFetching, refetch } = useQuery(taskQuery(taskId));
  useReturn(() => reloadUserTask(taskId));
  return { task, error, isLoading: isFetching, reload: refetch };
}

/** Returns the submissions that the task's page already shows. */
export function readKnownSubmissions(taskId: string) {
  const { queryKey } = taskQuery(taskId);
  return queryClient.getQueryData<UserTaskDetail>(queryKey)?.my_submissions;
}

/** Reloads the task after a submission or when the user returns, without showing errors. */
export async function reloadUserTask(taskId: string): Promise<void> {
  const query = taskQuery(taskId, { silentError: true });
  // Cancels a pending read, because its response may not include the new submission yet.
  await queryClient.cancelQueries({ queryKey: query.queryKey });
  await queryClient.fetchQuery(query).catch(() => {});
}
