import { Portal } from 'react-native-paper';
import { DoubleTapShield } from './DoubleTapShield';
import { useExitTransition } from './useExitTransition';

/**
 * Covers the page for a moment after something has closed, so that the second tap of a double tap
 * doesn't hit the content that was below it.
 */
export function ClosingShield({ isOpen }: { isOpen: boolean }) {
  const { rendered } = useExitTransition(isOpen || null);
  return (
    rendered &&
    !isOpen && (
      <Portal>
        <DoubleTapShield />
      </Portal>
    )
  );
}
