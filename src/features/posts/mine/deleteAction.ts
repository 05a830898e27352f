import type { SwipeableRightAction } from '@/ui/list/SwipeableListItem';

/** The swipe action that deletes one of the user's own posts or comments. */
export function deleteAction(
  action: Pick<SwipeableRightAction, 'disabled' | 'onPress' | 'confirmDialog'>,
): SwipeableRightAction {
  return { id: 'delete', label: 'Delete', icon: 'delete', backgroundColor: '#FF4D4F', ...action };
}
