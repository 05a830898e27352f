import type { ComponentProps } from 'react';
import { useIsLate } from '@/ui/hooks/useIsLate';
import { ActivityIndicatorExt } from './ActivityIndicatorExt';

/** Reserves its space but appears only after a moment, because most waits are short. */
export function LateSpinner(props: Omit<ComponentProps<typeof ActivityIndicatorExt>, 'animating'>) {
  return <ActivityIndicatorExt {...props} animating={useIsLate()} />;
}
