import { useCallback, useEffect, useState } from 'react';

/** Returns the seconds left and `start(seconds)`, which replaces a running countdown. */
export function useCountdown(initial = 0): [number, (seconds: number) => void] {
  const [countdown, setCountdown] = useState({ secondsLeft: initial });

  useEffect(() => {
    if (countdown.secondsLeft <= 0) return;
    const timer = setTimeout(() => {
      setCountdown({ secondsLeft: Math.max(0, countdown.secondsLeft - 1) });
    }, 1000);
    return () => clearTimeout(timer);
  }, [countdown]);

  const start = useCallback((seconds: number) => setCountdown({ secondsLeft: seconds }), []);
  return [countdown.secondsLeft, start];
}
