import { dataTracker } from './dataTracker';
import type { TrackConfig, TrackReportInput, TrackSink } from './types';

/** Sets up the tracker. Events reported before that are dropped. */
export function track(config: TrackConfig, { report = [] }: { report?: TrackSink[] } = {}): void {
  dataTracker.configure(config);
  dataTracker.registerSinks(report);
}

track.config = ({ sinks = {} }: Pick<TrackConfig, 'sinks'>): void =>
  dataTracker.setSinksConfig(sinks);
track.identify = (userId: string | null): void => dataTracker.identify(userId);
track.flush = (): Promise<void> => dataTracker.flush();
track.cleanup = (): void => dataTracker.cleanup();

/** Records one event without blocking the caller. */
export function trackReport(input: TrackReportInput): void {
  dataTracker.trackReport(input);
}
