/** Whether each of the tracker's sinks is enabled by default. */
export const DEFAULT_TRACK_SINKS: Readonly<Record<string, boolean>> = {
  internal: true,
  sentry: false,
  sensors: false,
};
export const ANALYTICS_SINKS_CONFIG_KEY = 'analytics.sinks';
