import { createContext, type ReactNode, useContext, useMemo } from 'react';

const PATH_ID_SEPARATOR = '->';

/** The names of the tracked elements around a control, starting with the page. */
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

/** Starts a new path, regardless of the surrounding one. */
export function TrackPathRootProvider({ name, children }: ProviderProps) {
  const path = useMemo(() => ({ names: [name] }), [name]);
  return <TrackPathContext value={path}>{children}</TrackPathContext>;
}

export function getPathId({ names }: TrackPath, name: string): string {
  return [...names, name].join(PATH_ID_SEPARATOR);
}

/** Returns the path that analytics uses for a route, without groups such as "(tabs)". */
export function getTrackRoutePath(routeName: string): string {
  const path = routeName
    .split('/')
    .filter((segment) => !/^\(.+\)$/.test(segment))
    .join('/')
    .replace(/^\/+/, '');
  return path === 'index' ? '/' : `/${path}`;
}
