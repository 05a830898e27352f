import { trackReport } from './track';
import { getPathId, useTrackPathContext } from './trackPath';
import type { TrackReportInput } from './types';

/** Returns a function that reports events without a `TrackReport` element. */
export function useTrackReport(): (input: TrackReportInput) => void {
  const path = useTrackPathContext();
  return ({ name, pathId = name && getPathId(path, name), ...input }) =>
    trackReport({ ...input, name, pathId });
}
