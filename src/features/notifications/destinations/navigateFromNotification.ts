import { router } from 'expo-router';
import { openCreationEditor } from '@/features/creation/open-editor/openCreationEditor';
import { ONE_PAGE_PER_TARGET } from '@/ui/navigation/onePagePerTarget';
import {
  type NotificationTarget,
  resolveNotificationDestination,
} from './resolveNotificationDestination';

/**
 * Opens the page of a notification, if it has one. An editor opens after its draft has loaded, and
 * only if `isWanted` still returns true.
 */
export async function navigateFromNotification(
  target: NotificationTarget,
  isWanted?: () => boolean,
): Promise<void> {
  const destination = resolveNotificationDestination(target);
  switch (destination.kind) {
    case 'creation-editor':
      return openCreationEditor({ user_id: destination.userId }, isWanted);
    case 'work-overview':
    case 'user-profile': {
      const { kind, userId } = destination;
      return router.push({ pathname: `/${kind}`, params: { userId } }, ONE_PAGE_PER_TARGET);
    }
    case 'user-task-submit': {
      const params = { user_task_id: destination.userTaskId };
      return router.push({ pathname: '/user-task-submit', params }, ONE_PAGE_PER_TARGET);
    }
    case 'user-earnings-withdraw':
      return router.push('/user-earnings-withdraw', ONE_PAGE_PER_TARGET);
    case 'confession-detail': {
      const { postId, commentId } = destination;
      const params = commentId ? { postId, commentId } : { postId };
      return router.push({ pathname: '/confession-detail', params }, ONE_PAGE_PER_TARGET);
    }
  }
}
