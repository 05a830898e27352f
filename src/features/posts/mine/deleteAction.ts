import type { SwipeableRightAction } from '@/ui/list/SwipeableListItem';

/** What a swipe to the left offers on one's own posts and comments. */
export function deleteAction(
  action: Pick<SwipeableRightAction, 'disabled' | 'onPress' | 'confirmDialog'>,
): SwipeableRightAction {
  return { id: 'delete', label: 'Delete', icon: 'delete', backgroundColor: '#FF4D4F', ...action };
}
