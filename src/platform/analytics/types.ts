import type {
  AnalyticsEventName,
  TrackEventSource,
  TrackEventType,
} from '@/shared/analytics/events';

export type TrackReportInput = {
  event: TrackEventType | AnalyticsEventName;
  name?: string;
  /** The names of the tracked things around it, from the page down to the thing itself. */
  pathId?: string;
  value?: string | number | boolean | null;
  extra?: Record<string, unknown>;
  trace_id?: string;
  /** Exposures with the same key count once; without one their path or name is the key. */
  dedupeKey?: string;
};

/** What all events of one upload have in common. */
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

/** A receiver of events; `send` fails when it did not take the batch. */
export type TrackSink = {
  id: string;
  send: (batch: AnalyticsEvent[]) => Promise<void>;
};

/** What is absent or empty keeps its setting. */
export type TrackConfig = {
  appId?: string;
  /** Logs each event on the console, "pro" with all its fields. */
  debug?: 'off' | 'on' | 'pro';
  /** Which sinks are on, by their ids. */
  sinks?: Record<string, boolean>;
  userInfo?: UserInfo | Promise<UserInfo>;
};

type UserInfo = { userId?: string | null };
