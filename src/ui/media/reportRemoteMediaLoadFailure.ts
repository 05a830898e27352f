import { captureException } from '@/platform/crash/crashReporting';
import { env } from '@/platform/env/env';
import { cutText, trimText } from '@/shared/util/text';

const REPORT_WINDOW_MS = 60_000;
const PRUNE_ABOVE_KEYS = 200;
const UNPARSED_PATH_MAX_LENGTH = 120;

export type RemoteMediaLoadFailure = { uri: string; scene?: string; error?: unknown };

/** The time of the last report for each scene, host and path. */
const reportedAt = new Map<string, number>();

export function parseRemoteMediaUrlParts(address: string): { host: string; path: string } {
  try {
    const { host, pathname } = new URL(address);
    return { host: host || 'unknown-host', path: pathname || '/' };
  } catch {
    return { host: 'invalid-url', path: cutText(address, UNPARSED_PATH_MAX_LENGTH) };
  }
}

export function reportRemoteMediaLoadFailure({ uri, scene, error }: RemoteMediaLoadFailure): void {
  const address = uri.trim();
  if (!address || (env.IS_DEV && !env.IS_DEBUG)) return;

  const mediaScene = scene?.trim() || 'unknown';
  const { host, path } = parseRemoteMediaUrlParts(address);
  if (!isReportDue(`${mediaScene}|${host}|${path}`)) return;

  const causeMessage = error instanceof Error ? error.message : trimText(error);
  captureException(new Error(`远程媒体加载失败 [${mediaScene}]`), {
    level: 'warning',
    tags: { module: 'remote-media', mediaScene, mediaHost: host },
    fingerprint: ['remote-media-load', mediaScene, host, path],
    extra: { uri: address, host, path, ...(causeMessage ? { causeMessage } : {}) },
  });
}

function isReportDue(key: string): boolean {
  const now = Date.now();
  const isRecent = (time: number) => now - time < REPORT_WINDOW_MS;
  if (isRecent(reportedAt.get(key) ?? Number.NEGATIVE_INFINITY)) return false;

  reportedAt.set(key, now);
  if (reportedAt.size > PRUNE_ABOVE_KEYS) {
    for (const [oldKey, time] of reportedAt) if (!isRecent(time)) reportedAt.delete(oldKey);
  }
  return true;
}
