import { useEffect, useState } from 'react';

/** Returns true once a wait is long enough to be noticed. */
export function useIsLate(isWaiting = true): boolean {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setIsLate(true), 300);
    return () => {
      clearTimeout(timer);
      setIsLate(false);
    };
  }, [isWaiting]);
  return isLate;
}
