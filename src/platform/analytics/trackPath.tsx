import { createContext, type ReactNode, useContext, useMemo } from 'react';

const PATH_ID_SEPARATOR = '->';

/** The names of the tracked things around a control, the page's first. */
type TrackPath = { names: readonly string[] };

const TrackPathContext = createContext<TrackPath>({ names: [] });

type ProviderProps = { name: string; children?: ReactNode };

export function useTrackPathContext(): TrackPath {
  return useContext(TrackPathContext);
}

export function TrackPathProvider({ name, children }: ProviderProps) {
  const outer = useTrackPathContext();
  const path = useMemo(() => ({ names: [...outer.names, name] }), [outer, name]);
  return <TrackPathContext value={path}>{children}</TrackPathContext>;
}

/** Starts a new path, whatever lies around it. */
export function TrackPathRootProvider({ name, children }: ProviderProps) {
  const path = useMemo(() => ({ names: [name] }), [name]);
  return <TrackPathContext value={path}>{children}</TrackPathContext>;
}

export function getPathId({ names }: TrackPath, name: string): string {
  return [...names, name].join(PATH_ID_SEPARATOR);
}

/** A route's address as the tracker knows it: without groups such as "(tabs)". */
export function getTrackRoutePath(routeName: string): string {
  const path = routeName
    .split('/')
    .filter((segment) => !/^\(.+\)$/.test(segment))
    .join('/')
    .replace(/^\/+/, '');
  return path === 'index' ? '/' : `/${path}`;
}
