import { useEffect } from 'react';
import { isBuiltinUserTaskId } from '@/shared/energy/tasks';
import { EmptyState } from '@/ui/display/EmptyState';
import { openBuiltinUserTask } from './builtinTasks';
import { TaskPageFrame } from './TaskPageFrame';
import { TaskPageLoading } from './TaskPageLoading';
import { UserTaskPage } from './UserTaskPage';

type UserTaskSubmitScreenProps = { searchParams: { user_task_id?: string } };

export function UserTaskSubmitScreen({ searchParams }: UserTaskSubmitScreenProps) {
  const { user_task_id } = searchParams;
  if (!user_task_id) {
    return (
      <TaskPageFrame>
        <EmptyState text="缺少任务参数" />
      </TaskPageFrame>
    );
  }
  if (isBuiltinUserTaskId(user_task_id)) return <BuiltinTaskForwarding taskId={user_task_id} />;
  return <UserTaskPage key={user_task_id} taskId={user_task_id} />;
}

function BuiltinTaskForwarding({ taskId }: { taskId: string }) {
  useEffect(() => openBuiltinUserTask(taskId), [taskId]);
  return (
    <TaskPageFrame title="任务">
      <TaskPageLoading />
    </TaskPageFrame>
  );
}
