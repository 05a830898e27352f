import { updateRuntime } from '@/platform/device/updateRuntime';
import { FN_NOOP, withTimeout } from '@/shared/util/timing';
import { readLocalOtaIdentity, refuseOtaTarget } from './otaIdentity';
import {
  OTA_FAILED_TEXT,
  OtaFailReason,
  type OtaTrackContext,
  RefusalCode,
  readErrorText,
  reportOtaFailure,
  toOtaTrackContext,
  trackOtaUpdateFetchSuccess,
  trackOtaUpdateReloadStart,
} from './otaReports';

const DOWNLOAD_TIMEOUT_MS = 90_000;
const RECHECK_TIMEOUT_MS = 5000;
const FLUSH_TIMEOUT_MS = 2000;

const UNSUPPORTED_TEXT = '当前环境不支持热更新';
const NO_UPDATE_TEXT = '暂无可用热更新，请稍后再试';

const REFUSALS: Partial<Record<string, { reason: OtaFailReason; text: string }>> = {
  [RefusalCode.PreviouslyFailed]: {
    reason: OtaFailReason.PreviouslyFailed,
    text: '热更新曾启动失败并已回退。请等待新的热更包发布，或重装应用后再试。',
  },
  [RefusalCode.PolicyRejected]: {
    reason: OtaFailReason.PolicyRejected,
    text: '当前安装包已包含或新于该热更新，无需再应用。若要验证热更，请在最新二进制之后重新发布一条 OTA。',
  },
};

export type OtaFetchResult = { ready: boolean; errorMessage?: string };

/** Reports an emergency launch. If the runtime returns an update's id, refuses that update. */
export function noteOtaLaunchHealth(): void {
  if (!updateRuntime?.running.isEmergencyLaunch) return;
  const local = readLocalOtaIdentity();
  if (local.updateId) refuseOtaTarget(local.updateId);
  reportOtaFailure(toOtaTrackContext(local), {
    reason: OtaFailReason.EmergencyLaunch,
    message: `isEmergencyLaunch updateId=${local.updateId}`,
  });
}

/** Checks for an update and downloads it. The update takes effect at the next restart. */
export async function fetchOtaUpdate(context?: OtaTrackContext): Promise<OtaFetchResult> {
  if (!updateRuntime) return { ready: false, errorMessage: UNSUPPORTED_TEXT };
  const reportContext = context ?? toOtaTrackContext(readLocalOtaIdentity());
  try {
    const { isAvailable, reason: code } = await updateRuntime.check();
    const refusal = isAvailable || !code ? undefined : REFUSALS[code];
    if (refusal) {
      // The runtime doesn't say which update it refused, but the server offers only the newest one.
      if (reportContext.latestOtaUpdateId) refuseOtaTarget(reportContext.latestOtaUpdateId);
      reportOtaFailure(reportContext, { reason: refusal.reason, message: code });
      return { ready: false, errorMessage: refusal.text };
    }
    const isNew = await withTimeout(
      updateRuntime.download(),
      DOWNLOAD_TIMEOUT_MS,
      '下载热更新超时，请检查网络后重试',
    );
    if (!isNew && !isAvailable) {
      reportOtaFailure(reportContext, { reason: OtaFailReason.NoUpdate, message: NO_UPDATE_TEXT });
      return { ready: false, errorMessage: NO_UPDATE_TEXT };
    }
  } catch (error) {
    reportOtaFailure(reportContext, { error });
    return { ready: false, errorMessage: readErrorText(error) || OTA_FAILED_TEXT };
  }
  if (context) trackOtaUpdateFetchSuccess(context);
  return { ready: true };
}

/**
 * Restarts the app with the newest update. If the download fails, throws an error with a message
 * for the user.
 */
export async function confirmAndApplyOtaUpdate(context?: OtaTrackContext): Promise<void> {
  if (!updateRuntime) throw new Error(UNSUPPORTED_TEXT);
  let fetchContext = context;
  try {
    await withTimeout(updateRuntime.check(), RECHECK_TIMEOUT_MS, OtaFailReason.RecheckTimeout);
  } catch (error) {
    const localContext = toOtaTrackContext(readLocalOtaIdentity());
    const reason = OtaFailReason.RecheckTimeout;
    reportOtaFailure(context ?? localContext, { reason, message: reason, error });
    fetchContext = localContext;
  }
  const { ready, errorMessage } = await fetchOtaUpdate(fetchContext);
  if (!ready) throw new Error(errorMessage || OTA_FAILED_TEXT);
  await applyPendingOtaAndReload(context);
}

/** Restarts the app with the update that was downloaded before. */
export async function applyPendingOtaAndReload(context?: OtaTrackContext): Promise<void> {
  if (!updateRuntime) throw new Error(UNSUPPORTED_TEXT);
  if (context) {
    const sent = trackOtaUpdateReloadStart(context);
    await withTimeout(sent, FLUSH_TIMEOUT_MS, '埋点冲刷超时').catch(FN_NOOP);
  }
  await updateRuntime.restart();
}
