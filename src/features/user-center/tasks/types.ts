import type { UserTaskListItem } from '@/shared/energy/task-records';

/** A row of the task list, of the server's or of the app's own. */
export type UserTaskFeedItem = UserTaskListItem & { action_label: string };
