import { useCallback, useEffect, useState } from 'react';

/** Returns the seconds left and `start(seconds)`, which replaces a running countdown. */
export function useCountdown(initial = 0): [number, (seconds: number) => void] {
  const [countdown, setCountdown] = useState({ secondsLeft: initial });

  useEffect(() => {
    if (countdown.secondsLeft <= 0) return;
    const startedAt = Date.now();
    const timer = setTimeout(() => {
      // More than one if the user was in another app, because a phone's timers then pause.
      const secondsPassed = Math.max(1, Math.floor((Date.now() - startedAt) / 1000));
      setCountdown({ secondsLeft: Math.max(0, countdown.secondsLeft - secondsPassed) });
    }, 1000);
    return () => clearTimeout(timer);
  }, [countdown]);

  const start = useCallback((seconds: number) => setCountdown({ secondsLeft: seconds }), []);
  return [countdown.secondsLeft, start];
}
