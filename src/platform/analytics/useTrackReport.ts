import { trackReport } from './track';
import { getPathId, useTrackPathContext } from './trackPath';
import type { TrackReportInput } from './types';

/** For events of anything but a wrapped control. The path defaults to the component's own. */
export function useTrackReport(): (input: TrackReportInput) => void {
  const path = useTrackPathContext();
  return ({ name, pathId = name && getPathId(path, name), ...input }) =>
    trackReport({ ...input, name, pathId });
}
