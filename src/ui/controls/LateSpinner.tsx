import { type ComponentProps, useEffect, useState } from 'react';
import { ActivityIndicatorExt } from './ActivityIndicatorExt';

/** Keeps its place empty at first: most waits are over before a spinner would be of any use. */
export function LateSpinner(props: Omit<ComponentProps<typeof ActivityIndicatorExt>, 'animating'>) {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsShown(true), 300);
    return () => clearTimeout(timer);
  }, []);
  return <ActivityIndicatorExt {...props} animating={isShown} />;
}
