import type { UpdateCheckResultNotAvailableReason } from 'expo-updates';
import { dataTracker } from '@/platform/analytics/dataTracker';
import { track, trackReport } from '@/platform/analytics/track';
import { captureException } from '@/platform/crash/crashReporting';
import { AnalyticsEventName, clipTrackErrorMessage } from '@/shared/analytics/events';
import type { ClientUpdateStatus } from '@/shared/updates/client-update';
import type { ValueOf } from '@/shared/util/types';
import type { OtaIdentity } from './otaIdentity';

/** The running update and the newest one, for reports. */
export type OtaTrackContext = {
  local: OtaIdentity;
  latestOtaLabel: string | null;
  latestOtaUpdateId: string | null;
};

export const OtaFailReason = {
  PolicyRejected: 'policy_rejected',
  FetchTimeout: 'fetch_timeout',
  NoUpdate: 'no_update',
  RecheckTimeout: 'recheck_timeout',
  EmergencyLaunch: 'emergency_launch',
  PreviouslyFailed: 'previously_failed',
  CheckFailed: 'check_failed',
  Error: 'error',
} as const;
export type OtaFailReason = ValueOf<typeof OtaFailReason>;

/** The runtime's codes for updates that it refuses. */
export const RefusalCode = {
  PreviouslyFailed: 'updatePreviouslyFailed',
  PolicyRejected: 'updateRejectedBySelectionPolicy',
} as const satisfies Record<string, `${UpdateCheckResultNotAvailableReason}`>;

export const OTA_FAILED_TEXT = '热更新失败，请稍后重试';

const OTA_PATH_ID = '版本检测->热更新';

const MINOR_REASONS: readonly OtaFailReason[] = [
  OtaFailReason.PolicyRejected,
  OtaFailReason.NoUpdate,
];

export function toOtaTrackContext(
  local: OtaIdentity,
  status: Pick<ClientUpdateStatus, 'latestOtaLabel' | 'latestOtaUpdateId'> = {},
): OtaTrackContext {
  return {
    local,
    latestOtaLabel: status.latestOtaLabel ?? null,
    latestOtaUpdateId: status.latestOtaUpdateId ?? null,
  };
}

export function trackOtaUpdatePrompt(context: OtaTrackContext): void {
  trackReport(toEvent(AnalyticsEventName.OtaUpdatePrompt, '热更新弹窗', context));
}

export function trackOtaUpdateApplyStart(context: OtaTrackContext): void {
  trackReport(toEvent(AnalyticsEventName.OtaUpdateApplyStart, '确认热更新', context));
}

export function trackOtaUpdateFetchSuccess(context: OtaTrackContext): void {
  trackReport(toEvent(AnalyticsEventName.OtaUpdateApplySuccess, '热更新包就绪', context));
}

/** Resolves once all events so far have been sent, because the restart would lose them. */
export async function trackOtaUpdateReloadStart(context: OtaTrackContext): Promise<void> {
  const event = toEvent(AnalyticsEventName.OtaUpdateApplyStart, '热更新即将重启', context);
  await dataTracker.trackReport(event);
  await track.flush();
}

export function reportOtaFailure(
  context: OtaTrackContext,
  failure: { reason?: OtaFailReason; message?: string; error?: unknown },
): void {
  const { error } = failure;
  const text = failure.message || readErrorText(error) || OTA_FAILED_TEXT;
  const reason = failure.reason ?? resolveOtaFailReason(text);
  const message = clipTrackErrorMessage(text);
  console.warn(`[OTA] ${reason}: ${message}`);

  const event = toEvent(AnalyticsEventName.OtaUpdateApplyFail, '热更新失败', context);
  const extra = { ...event.extra, error_message: message };
  trackReport({ ...event, extra: { ...extra, fail_reason: reason } });
  captureException(error instanceof Error ? error : message, {
    level: MINOR_REASONS.includes(reason) ? 'warning' : 'error',
    tags: { area: 'ota', fail_reason: reason },
    fingerprint: ['ota', reason],
    extra,
  });
}

export function readErrorText(error: unknown): string {
  return error instanceof Error ? error.message : String(error ?? '');
}

function resolveOtaFailReason(message: string): OtaFailReason {
  const text = message.toLowerCase();
  const contains = (part: string) => text.includes(part.toLowerCase());
  if (contains(RefusalCode.PreviouslyFailed)) return OtaFailReason.PreviouslyFailed;
  if (contains(RefusalCode.PolicyRejected)) return OtaFailReason.PolicyRejected;
  if (['超时', 'timeout', 'timed out'].some(contains)) return OtaFailReason.FetchTimeout;
  return OtaFailReason.Error;
}

function toEvent(event: AnalyticsEventName, name: string, context: OtaTrackContext) {
  const { local, latestOtaLabel, latestOtaUpdateId } = context;
  return {
    event,
    name,
    pathId: OTA_PATH_ID,
    extra: {
      channel: local.channel,
      is_embedded_launch: local.isEmbeddedLaunch,
      local_update_id: local.updateId?.slice(0, 8) ?? null,
      target_update_id: latestOtaUpdateId?.slice(0, 8) ?? null,
      ota_label: latestOtaLabel,
    },
  };
}
