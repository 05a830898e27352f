import { useRef } from 'react';

/** Returns a ref to the latest value, for callbacks and effects that outlive their render. */
export function useNewest<Value>(value: Value): { readonly current: Value } {
  const newest = useRef(value);
  newest.current = value;
  return newest;
}
