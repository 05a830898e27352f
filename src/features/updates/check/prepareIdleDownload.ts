import { fetchOtaUpdate } from '@/platform/updates/ota';
import { readLocalOtaIdentity, shouldSkipOtaTarget } from '@/platform/updates/otaIdentity';
import { toOtaTrackContext } from '@/platform/updates/otaReports';
import { ClientUpdateAction, type ClientUpdateStatus } from '@/shared/updates/client-update';
import { fetchAndroidApkIfNeeded, isAndroidApkReady } from '../apk/pendingApk';
import { isUpdateDue } from '../dialogs/presentVersionUpdateDialog';

type PreparedUpdate = {
  /** The new status. Null if its update can't be offered yet, so that the next check runs soon. */
  status: ClientUpdateStatus | null;
  /** What was done, as text for developers. */
  note: string;
  /** Why the update couldn't be downloaded, as text for users. */
  failure?: string;
};

type PrepareHooks = {
  /** Requests the status again, this time telling the server which update this device rejects. */
  refetchStatus: () => Promise<ClientUpdateStatus | null>;
  onDownloading?: () => void;
};

/** Downloads an update before it is offered, so that it can start as soon as the user accepts. */
export async function prepareIdleDownload(
  status: ClientUpdateStatus,
  hooks: PrepareHooks,
): Promise<PreparedUpdate> {
  switch (status.updateAction) {
    case ClientUpdateAction.OtaReload:
      return prepareOta(status, hooks);
    case ClientUpdateAction.ApkInstall:
      return prepareApk(status, hooks);
    default:
      return {
        status,
        note: status.otaRejectedByClientPolicy
          ? '热更：本机策略拒绝（曾启动失败 previously_failed 等），须发新 updateId 或重装；本轮不闲时下载'
          : `本轮动作「${status.updateAction}」，不触发热更/APK 闲时下载`,
      };
  }
}

async function prepareOta(
  status: ClientUpdateStatus,
  { refetchStatus, onDownloading }: PrepareHooks,
): Promise<PreparedUpdate> {
  onDownloading?.();
  const context = toOtaTrackContext(readLocalOtaIdentity(), status);
  const { ready, errorMessage: failure } = await fetchOtaUpdate(context);
  if (ready) return { status, note: '热更：闲时下载已就绪（可弹窗/确认后加载）' };
  if (!status.needsSoftUpdate) return { status, note: '热更：强更路径下载结果 ready=false' };
  if (shouldSkipOtaTarget(status.latestOtaUpdateId)) {
    const note = failure || '热更：本机策略拒绝，已带 skip 重拉降级计划';
    return { status: await refetchStatus(), note, failure };
  }
  const note = failure || '热更：闲时下载未就绪，本轮不弹窗（不推进节流）';
  return { status: null, note, failure };
}

async function prepareApk(
  status: ClientUpdateStatus,
  { onDownloading }: PrepareHooks,
): Promise<PreparedUpdate> {
  const { latestApkVersion: targetVersion, apkUrl } = status;
  if (!targetVersion || !apkUrl) {
    return { status, note: 'APK：缺少目标版本或下载地址，无法闲时下载' };
  }
  // The server also returns its newest package to devices that already have it.
  if (!isUpdateDue(status)) return { status, note: 'APK：无需升级，不下载' };
  if (!(await isAndroidApkReady(targetVersion))) onDownloading?.();
  const result = await fetchAndroidApkIfNeeded({ targetVersion, apkUrl });
  if (result.ready) return { status, note: `APK：闲时下载已就绪（目标 ${targetVersion}）` };
  if (!status.needsSoftUpdate) return { status, note: 'APK：强更路径下载结果 ready=false' };
  return { status: null, note: result.errorMessage, failure: result.errorMessage };
}
