import { addBreadcrumb, captureException } from '@/platform/crash/crashReporting';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { apiAnalyticsTrack } from './api';
import type { AnalyticsEvent, AnalyticsTrackRequest, TrackSink } from './types';

const FAILURE_REPORT_INTERVAL_MS = 600_000;

let lastFailureReportAt = 0;

/** Creates the sink that sends events to the server. */
export function setupInternalReport(): TrackSink {
  return {
    id: 'internal',
    send: async (batch) => {
      const [first] = batch;
      if (!first) return;
      try {
        await apiAnalyticsTrack({ bodyParams: toTrackRequest(first, batch) });
      } catch (error) {
        // The session has ended, so these events are dropped instead of being sent again.
        if (isSignedOutError(error)) return;
        reportPipelineFailure({ sinkId: 'internal', error, batchSize: batch.length });
        throw error;
      }
    },
  };
}

/** Creates the sink that adds events as breadcrumbs to later crash reports. */
export function setupSentryReport(): TrackSink {
  return {
    id: 'sentry',
    send: async (batch) => {
      for (const { event, name, path_id, value, extra } of batch) {
        const message = `track ${event}${name ? ` ${name}` : ''}`;
        addBreadcrumb(message, 'analytics', 'info', { path_id, value, ...extra });
      }
    },
  };
}

function toTrackRequest(first: AnalyticsEvent, batch: AnalyticsEvent[]): AnalyticsTrackRequest {
  return {
    context: {
      app_id: first.app_id,
      anonymous_id: first.anonymous_id,
      tracker_session_id: first.tracker_session_id,
      device_id: first.device_id,
      client_platform: first.client_platform,
      os_version: first.os_version,
      app_version: first.app_version,
      source: first.source,
    },
    events: batch.map((event) => ({
      event_id: event.event_id,
      event: event.event,
      name: event.name,
      path_id: event.path_id,
      value: event.value,
      extra: event.extra,
      occurred_at: event.occurred_at,
      trace_id: event.trace_id,
    })),
  };
}

/**
 * Reports at most one failure every ten minutes, because all uploads fail while the device is
 * offline.
 */
function reportPipelineFailure({
  sinkId,
  error,
  batchSize,
}: {
  sinkId: string;
  error: unknown;
  batchSize: number;
}): void {
  if (Date.now() - lastFailureReportAt < FAILURE_REPORT_INTERVAL_MS) return;
  lastFailureReportAt = Date.now();
  captureException(error, {
    level: 'error',
    tags: { area: 'analytics', sink: sinkId },
    fingerprint: ['analytics-pipeline', sinkId],
    extra: { batchSize },
  });
}
