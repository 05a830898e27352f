import { useEffect, useState } from 'react';
import { create } from 'zustand';

const useToastHosts = create<{ hosts: readonly symbol[] }>()(() => ({ hosts: [] }));

/** Of several hosts only the latest draws the toast: it lies in the topmost layer. */
export function useIsTopToastHost(): boolean {
  const [self] = useState(() => Symbol('toast host'));
  useEffect(() => {
    useToastHosts.setState(({ hosts }) => ({ hosts: [...hosts, self] }));
    return () =>
      useToastHosts.setState(({ hosts }) => ({ hosts: hosts.filter((host) => host !== self) }));
  }, []);
  return useToastHosts(({ hosts }) => hosts.at(-1) === self);
}
