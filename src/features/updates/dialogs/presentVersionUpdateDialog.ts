import { readLocalOtaIdentity } from '@/platform/updates/otaIdentity';
import { toOtaTrackContext, trackOtaUpdatePrompt } from '@/platform/updates/otaReports';
import { ClientUpdateAction, type ClientUpdateStatus } from '@/shared/updates/client-update';
import { isTrimmedEmpty } from '@/shared/util/text';
import { sleep } from '@/shared/util/timing';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { type DialogOptions, useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { applyUpdate } from './applyUpdate';
import { UPDATE_DIALOG_TEXTS } from './updateDialogTexts';

const MAX_SLOT_CHECKS = 8;
const SLOT_CHECK_INTERVAL_MS = 1200;

let newestUpdateDialog: DialogOptions | null = null;

export function isUpdateDue(status: ClientUpdateStatus): boolean {
  return status.needsForceUpdate || status.needsSoftUpdate;
}

/** Returns why the update can't be offered, as text for users, or null if it can. */
export function findUpdateProblem(status: ClientUpdateStatus): string | null {
  const { appStoreUrl, latestApkVersion, apkUrl } = status;
  switch (resolveUpdateAction(status)) {
    case ClientUpdateAction.AppStore:
      return isTrimmedEmpty(appStoreUrl) ? '缺少 App Store 链接' : null;
    case ClientUpdateAction.ApkInstall:
      return [latestApkVersion, apkUrl].every(isTrimmedEmpty) ? '缺少 APK 目标版本' : null;
    default:
      return null;
  }
}

/**
 * Offers or requires an update. Returns true once the user has accepted the update and it has
 * started.
 */
export async function presentVersionUpdateDialog(status: ClientUpdateStatus): Promise<boolean> {
  if (!isUpdateDue(status)) return false;
  const problem = findUpdateProblem(status);
  if (problem) {
    console.warn(`[presentVersionUpdateDialog] ${problem}，跳过弹窗`);
    return false;
  }
  if (!(await waitForDialogSlot())) return false;
  const action = resolveUpdateAction(status);
  const { needsForceUpdate } = status;
  const { confirmText, forced, offered } = UPDATE_DIALOG_TEXTS[action];
  const forcedTitle = action === ClientUpdateAction.WebReload ? '需要刷新页面' : '需要更新';
  const showsProgress =
    action === ClientUpdateAction.OtaReload || action === ClientUpdateAction.ApkInstall;
  if (action === ClientUpdateAction.OtaReload) {
    trackOtaUpdatePrompt(toOtaTrackContext(readLocalOtaIdentity(), status));
  }
  return new Promise((resolve) => {
    dialog.warning({
      title: needsForceUpdate ? forcedTitle : '发现新版本',
      content: needsForceUpdate ? forced(status) : offered(status),
      confirmText,
      cancelText: '稍后再说',
      showCancel: !needsForceUpdate,
      dismissable: false,
      outlivesSession: true,
      dismissBeforeConfirm: showsProgress,
      onConfirm: async () => {
        try {
          await applyUpdate(status);
          resolve(true);
        } catch (error) {
          resolve(false);
          throw error; // shown as a toast
        }
      },
      onCancel: () => resolve(false),
    });
    newestUpdateDialog = useDialogStore.getState().options;
  });
}

/** Waits briefly for other dialogs to close. Returns whether the update dialog may open now. */
async function waitForDialogSlot(): Promise<boolean> {
  const last = newestUpdateDialog;
  for (let check = 1; ; check++) {
    const { visible, options } = useDialogStore.getState();
    // Skips this dialog if one from another update check is open or was shown during the wait.
    if (newestUpdateDialog !== last || (visible && options === newestUpdateDialog)) return false;
    if (!visible) return true;
    if (check === MAX_SLOT_CHECKS) break;
    await sleep(SLOT_CHECK_INTERVAL_MS);
  }
  console.warn('[presentVersionUpdateDialog] 已有弹窗占用，本次跳过');
  return false;
}

/** Falls back to the App Store if this version of the app doesn't know the update action. */
function resolveUpdateAction({ updateAction }: ClientUpdateStatus): ClientUpdateAction {
  return updateAction in UPDATE_DIALOG_TEXTS ? updateAction : ClientUpdateAction.AppStore;
}
