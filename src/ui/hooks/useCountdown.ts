import { useCallback, useEffect, useState } from 'react';

/** Returns the seconds left and `start(seconds)`, which replaces a running countdown. */
export function useCountdown(initial = 0): [number, (seconds: number) => void] {
  const [run, setRun] = useState({ secondsLeft: initial });

  useEffect(() => {
    if (run.secondsLeft <= 0) return;
    const timer = setTimeout(() => {
      setRun({ secondsLeft: Math.max(0, run.secondsLeft - 1) });
    }, 1000);
    return () => clearTimeout(timer);
  }, [run]);

  const start = useCallback((seconds: number) => setRun({ secondsLeft: seconds }), []);
  return [run.secondsLeft, start];
}
