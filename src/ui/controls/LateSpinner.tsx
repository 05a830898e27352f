import type { ComponentProps } from 'react';
import { useIsLate } from '@/ui/hooks/useIsLate';
import { ActivityIndicatorExt } from './ActivityIndicatorExt';

/**
 * A spinner that appears only after a moment, because most waits are short. Its space is reserved
 * from the start.
 */
export function LateSpinner(props: Omit<ComponentProps<typeof ActivityIndicatorExt>, 'animating'>) {
  return <ActivityIndicatorExt {...props} animating={useIsLate()} />;
}
