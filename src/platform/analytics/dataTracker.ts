import { readClientPlatform, readOsVersion } from '@/platform/device/appInfo';
import { readBuildInfo } from '@/platform/device/buildInfo';
import { TrackEventSource } from '@/shared/analytics/events';
import { DEFAULT_TRACK_SINKS } from '@/shared/analytics/track-sinks';
import { DEFAULT_APP_ID } from '@/shared/config/settings';
import { generateId } from '@/shared/ids';
import { FN_NOOP } from '@/shared/util/timing';
import { getAnonymousId, getDeviceId, getSessionId } from './ids';
import type { AnalyticsEvent, TrackConfig, TrackReportInput, TrackSink } from './types';

const FLUSH_MAX_BATCH = 20;
const FLUSH_INTERVAL_MS = 5000;

/** Queues events and sends them to its sinks in batches. */
class DataTracker {
  private appId: string = DEFAULT_APP_ID;
  private debug: TrackConfig['debug'] = 'off';
  private sinksConfig: Record<string, boolean> = { ...DEFAULT_TRACK_SINKS };
  private userId: string | null = null;
  private sinks: TrackSink[] = [];
  private queue: AnalyticsEvent[] = [];
  private flushTimer: ReturnType<typeof setTimeout> | undefined;
  private readonly exposedKeys = new Set<string>();
  private initialized = false;

  configure({ appId, debug, sinks, userInfo }: TrackConfig): void {
    if (appId) this.appId = appId;
    if (debug) this.debug = debug;
    if (sinks) this.setSinksConfig(sinks);
    Promise.resolve(userInfo).then((user) => {
      if (user?.userId) this.userId = user.userId;
    }, FN_NOOP);
    this.initialized = true;
  }

  registerSinks(sinks: TrackSink[]): void {
    this.sinks = sinks;
  }

  setSinksConfig(sinks: Record<string, boolean>): void {
    this.sinksConfig = { ...this.sinksConfig, ...sinks };
  }

  identify(userId: string | null): void {
    this.userId = userId;
  }

  /** Queues the event. Events reported before `configure` are dropped. */
  async trackReport(input: TrackReportInput): Promise<void> {
    if (this.initialized) this.enqueue(await this.buildEvent(input));
  }

  /** Reports an exposure once per key. Returns whether it was reported. */
  async trackExposeOnce(input: TrackReportInput): Promise<boolean> {
    const key = input.dedupeKey ?? input.pathId ?? input.name ?? '';
    if (!this.initialized || this.exposedKeys.has(key)) return false;
    if (key) this.exposedKeys.add(key);
    await this.trackReport(input);
    return true;
  }

  async flush(): Promise<void> {
    clearTimeout(this.flushTimer);
    this.flushTimer = undefined;
    const sinks = this.enabledSinks();
    if (this.queue.length === 0 || sinks.length === 0) return;
    const batch = this.queue;
    this.queue = [];
    const accepted = await Promise.all(sinks.map((sink) => trySend(sink, batch)));
    if (!accepted.includes(true)) this.queue = [...this.queue, ...batch];
  }

  cleanup(): void {
    clearTimeout(this.flushTimer);
    this.flushTimer = undefined;
    this.queue = [];
    this.exposedKeys.clear();
  }

  private async buildEvent(input: TrackReportInput): Promise<AnalyticsEvent> {
    const [anonymousId, deviceId] = await Promise.all([getAnonymousId(), getDeviceId()]);
    return {
      event_id: generateId('evt', 21),
      app_id: this.appId,
      event: input.event,
      name: input.name ?? null,
      path_id: input.pathId ?? null,
      value: input.value == null ? null : String(input.value),
      extra: input.extra ?? null,
      occurred_at: Date.now(),
      anonymous_id: anonymousId,
      tracker_session_id: getSessionId(),
      device_id: deviceId,
      user_id: this.userId,
      client_platform: readClientPlatform(),
      os_version: readOsVersion(),
      app_version: readBuildInfo().version ?? null,
      source: TrackEventSource.Client,
      trace_id: input.trace_id ?? null,
    };
  }

  private enqueue(event: AnalyticsEvent): void {
    this.queue.push(event);
    this.log(event);
    if (this.queue.length >= FLUSH_MAX_BATCH) this.flush();
    else this.flushTimer ??= setTimeout(() => this.flush(), FLUSH_INTERVAL_MS);
  }

  private enabledSinks(): TrackSink[] {
    return this.sinks.filter(({ id }) => this.sinksConfig[id]);
  }

  private log(event: AnalyticsEvent): void {
    if (this.debug === 'off') return;
    const sinkIds = this.enabledSinks().map(({ id }) => id);
    const target = `-> [${sinkIds.join(',') || 'none'}]`;
    if (this.debug === 'pro') {
      console.debug(`[DataTracker] ${event.event} ${target}`, event);
    } else {
      const name = event.name ? `(${event.name})` : '';
      console.debug(`[DataTracker] ${event.event}${name} ${target}`);
    }
  }
}

async function trySend(sink: TrackSink, batch: AnalyticsEvent[]): Promise<boolean> {
  try {
    await sink.send(batch);
    return true;
  } catch (error) {
    console.warn(`[DataTracker] ${sink.id} 上报失败`, error);
    return false;
  }
}

export const dataTracker = new DataTracker();
