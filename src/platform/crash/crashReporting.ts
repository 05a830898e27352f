import type { ReactNativeOptions, SeverityLevel } from '@sentry/react-native';
import { readClientPlatform, readDeviceName, readOsVersion } from '@/platform/device/appInfo';
import { readBuildInfo } from '@/platform/device/buildInfo';
import { startCrashService, withCrashService, wrapRoot } from '@/platform/device/crashService';
import { env } from '@/platform/env/env';
import { stripSecrets } from './stripSecrets';

export type CrashUser = {
  id: string | number;
  email?: string | null;
  status?: unknown;
  missRegistFields?: unknown;
};

export type ReportOptions = {
  tags?: Record<string, string>;
  extra?: Record<string, unknown>;
  level?: SeverityLevel;
  /** Reports with the same fingerprint are grouped as one problem. */
  fingerprint?: string[];
};

/** Errors whose message contains one of these texts are ignored. */
export const IGNORED_ERROR_MESSAGES = [
  'The play() request was interrupted by a call to pause()',
  "play() failed because the user didn't interact with the document first",
  'The play() request was interrupted because video-only background media was paused to save power',
  'Network Error',
  'timeout of',
  'User cancelled',
  'User canceled',
  'findNodeHandle is not supported on web',
];

export const IGNORED_ERROR_TYPES = ['NetworkError', 'AbortError', 'TimeoutError'];

const UNRECORDED_VIEWS = ['VideoView', 'AVPlayerViewController', 'AVFullScreen', 'AVMobileGlass'];

/** Categories of breadcrumbs that may quote private texts, such as a chat message. */
const PRIVATE_BREADCRUMBS = /^(console|touch|ui\..+)$/;

/** The client's handlers for uncaught errors in browsers. The app reports these errors itself. */
const BROWSER_ERROR_CATCHERS = ['GlobalHandlers', 'BrowserApiErrors'];

export const wrap = wrapRoot;

export function initialize(): void {
  if (!env.SENTRY_DSN) {
    console.warn('[Sentry] DSN not configured, skipping initialization');
    return;
  }
  startCrashService((client) => {
    client.init({
      dsn: env.SENTRY_DSN,
      environment: env.NODE_ENV,
      debug: env.IS_DEBUG && !env.IS_DEV,
      tracesSampleRate: env.IS_DEV ? 1 : 0.1,
      enableAutoPerformanceTracing: true,
      enableAutoSessionTracking: true,
      sendDefaultPii: false,
      // Logs can quote chats, and replays can show them, so logs are off and texts stay masked.
      enableLogs: false,
      replaysSessionSampleRate: env.IS_DEV ? 0 : 0.1,
      replaysOnErrorSampleRate: env.IS_DEV ? 0 : 1,
      integrations: (defaults) => [
        ...defaults.filter(({ name }) => !BROWSER_ERROR_CATCHERS.includes(name)),
        // On a phone, this integration sends the report of a fatal error before the app crashes.
        client.reactNativeErrorHandlersIntegration({ onunhandledrejection: false }),
        ...(env.IS_DEV
          ? []
          : [client.mobileReplayIntegration({ excludedViewClasses: UNRECORDED_VIEWS })]),
      ],
      beforeBreadcrumb: (crumb) =>
        PRIVATE_BREADCRUMBS.test(crumb.category ?? '') ? null : stripSecrets(crumb),
      beforeSendTransaction: stripSecrets,
      beforeSend: prepareReport,
    });
    console.log('[Sentry] Initialized successfully');
  });
}

/** Returns null for ignored errors, otherwise the report with details of the device and the app. */
const prepareReport: ReactNativeOptions['beforeSend'] = (report, hint) => {
  const cause = hint.originalException;
  if (cause instanceof Error && isNoise(cause)) return null;
  const { identifier, version, buildNumber } = readBuildInfo();
  const name = readDeviceName();
  return stripSecrets({
    ...report,
    tags: { ...report.tags, platform: readClientPlatform(), platformVersion: readOsVersion() },
    contexts: {
      ...report.contexts,
      device: { ...report.contexts?.device, name, model: name },
      app: {
        ...report.contexts?.app,
        appIdentifier: identifier,
        appVersion: version,
        appBuild: buildNumber,
      },
    },
  });
};

function isNoise({ name, message }: Error): boolean {
  return (
    IGNORED_ERROR_TYPES.includes(name) ||
    IGNORED_ERROR_MESSAGES.some((text) => message.includes(text))
  );
}

/** Sets the user for later reports. Null removes the user. */
export function setSentryUser(user: CrashUser | null): void {
  const clientUser = user && { ...user, email: user.email ?? undefined };
  withCrashService((client) => client.setUser(clientUser));
}

export function addBreadcrumb(
  message: string,
  category = 'custom',
  level: SeverityLevel = 'info',
  data?: Record<string, unknown>,
): void {
  const timestamp = Date.now() / 1000;
  withCrashService((client) => client.addBreadcrumb({ message, category, level, data, timestamp }));
}

export function captureException(
  error: unknown,
  { tags = {}, extra = {}, level, fingerprint = [] }: ReportOptions = {},
): void {
  const exception = error instanceof Error ? error : new Error(String(error));
  withCrashService((client) =>
    client.withScope((scope) => {
      scope.setTags(tags).setExtras(extra);
      if (level) scope.setLevel(level);
      if (fingerprint.length > 0) scope.setFingerprint(fingerprint);
      client.captureException(exception);
    }),
  );
}

export function captureMessage(
  message: string,
  level: SeverityLevel = 'info',
  { tags = {}, extra = {} }: Pick<ReportOptions, 'tags' | 'extra'> = {},
): void {
  withCrashService((client) =>
    client.withScope((scope) => {
      scope.setTags(tags).setExtras(extra).setLevel(level);
      client.captureMessage(message);
    }),
  );
}
