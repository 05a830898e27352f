import type { ComponentProps } from 'react';
import { useIsLate } from '@/ui/hooks/useIsLate';
import { ActivityIndicatorExt } from './ActivityIndicatorExt';

/** Keeps its place empty at first: most waits are over before a spinner would be of any use. */
export function LateSpinner(props: Omit<ComponentProps<typeof ActivityIndicatorExt>, 'animating'>) {
  return <ActivityIndicatorExt {...props} animating={useIsLate()} />;
}
