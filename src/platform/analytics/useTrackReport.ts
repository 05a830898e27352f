import { trackReport } from './track';
import { getPathId, useTrackPathContext } from './trackPath';
import type { TrackReportInput } from './types';

/**
 * Returns a function that reports events without a `TrackReport` element. By default, the
 * path of an event is the calling component's path, followed by the event's name.
 */
export function useTrackReport(): (input: TrackReportInput) => void {
  const path = useTrackPathContext();
  return ({ name, pathId = name && getPathId(path, name), ...input }) =>
    trackReport({ ...input, name, pathId });
}
