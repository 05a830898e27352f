import { trackReport } from './track';
import { getPathId, useTrackPathContext } from './trackPath';
import type { TrackReportInput } from './types';

/** For what is no wrapped control; an event without a path gets the one of its place on screen. */
export function useTrackReport(): (input: TrackReportInput) => void {
  const path = useTrackPathContext();
  return ({ name, pathId = name && getPathId(path, name), ...input }) =>
    trackReport({ ...input, name, pathId });
}
