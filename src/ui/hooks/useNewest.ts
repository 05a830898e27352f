import { useRef } from 'react';

/** Holds what was given at the last drawing, for callbacks and effects that outlive their drawing. */
export function useNewest<Value>(value: Value): { readonly current: Value } {
  const newest = useRef(value);
  newest.current = value;
  return newest;
}
