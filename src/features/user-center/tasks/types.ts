import type { UserTaskListItem } from '@/shared/energy/task-records';

/** A row of the task list, either from the server or built into the app. */
export type UserTaskFeedItem = UserTaskListItem & { action_label: string };
