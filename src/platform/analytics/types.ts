import type {
  AnalyticsEventName,
  TrackEventSource,
  TrackEventType,
} from '@/shared/analytics/events';

export type TrackReportInput = {
  event: TrackEventType | AnalyticsEventName;
  name?: string;
  /** The names of the tracked elements from the page down to this one. */
  pathId?: string;
  value?: string | number | boolean | null;
  extra?: Record<string, unknown>;
  trace_id?: string;
  /** Exposures with the same key count once. Defaults to the path or the name. */
  dedupeKey?: string;
};

/** The fields that are sent once per upload, with the values of its first event. */
export type TrackContext = {
  app_id: string;
  anonymous_id: string;
  tracker_session_id: string;
  device_id: string | null;
  client_platform: string;
  os_version: string;
  app_version: string | null;
  source: TrackEventSource;
};

export type TrackItem = {
  event_id: string;
  event: string;
  name: string | null;
  path_id: string | null;
  value: string | null;
  extra: Record<string, unknown> | null;
  occurred_at: number;
  trace_id: string | null;
};

export type AnalyticsEvent = TrackContext & TrackItem & { user_id: string | null };

export type AnalyticsTrackRequest = { context: TrackContext; events: TrackItem[] };

/** A receiver of events. If `send` rejects, the batch may be sent again. */
export type TrackSink = {
  id: string;
  send: (batch: AnalyticsEvent[]) => Promise<void>;
};

/** Absent or empty fields leave the current setting unchanged. */
export type TrackConfig = {
  appId?: string;
  /** Whether events are logged to the console; "pro" logs all their fields. */
  debug?: 'off' | 'on' | 'pro';
  /** Whether each sink is on, by sink id. */
  sinks?: Record<string, boolean>;
  userInfo?: UserInfo | Promise<UserInfo>;
};

type UserInfo = { userId?: string | null };
