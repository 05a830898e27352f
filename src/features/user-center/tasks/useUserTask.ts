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
  // Each visit shows the task as it is now.
  gcTime: 0,
});

/** What is known of the task stays while it is read again. */
export function useUserTask(taskId: string) {
  const { data: task, error, isFetching, refetch } = useQuery(taskQuery(taskId));
  useReturn(() => renewUserTask(taskId));
  return { task, error, isLoading: isFetching, reload: refetch };
}

/** What the page of the task shows as handed in. */
export function readKnownSubmissions(taskId: string) {
  const { queryKey } = taskQuery(taskId);
  return queryClient.getQueryData<UserTaskDetail>(queryKey)?.my_submissions;
}

/** For after a submission and for each return: the page tells enough, whatever comes of this. */
export async function renewUserTask(taskId: string): Promise<void> {
  const query = taskQuery(taskId, { silentError: true });
  // An answer that is on its way doesn't know of the submission yet.
  await queryClient.cancelQueries({ queryKey: query.queryKey });
  await queryClient.fetchQuery(query).catch(() => {});
}
