import { Linking } from 'react-native';
import { confirmAndApplyOtaUpdate } from '@/platform/updates/ota';
import { readLocalOtaIdentity } from '@/platform/updates/otaIdentity';
import { toOtaTrackContext, trackOtaUpdateApplyStart } from '@/platform/updates/otaReports';
import { ClientUpdateAction, type ClientUpdateStatus } from '@/shared/updates/client-update';
import { sleep } from '@/shared/util/timing';
import { confirmAndInstallAndroidApk, isAndroidApkReady } from '../apk/pendingApk';
import { suppressVersionAutoPresent } from './autoPresentGate';
import { reloadWebApp } from './promptReload';
import { runWithUpdateProgress, UpdateProgressPhase } from './updateProgress';

const PAGE_RELOAD_MS = 10_000;

/**
 * Applies an update in the way that the server has chosen. If that fails, throws an error with a
 * text to show.
 */
export async function applyUpdate(status: ClientUpdateStatus): Promise<void> {
  switch (status.updateAction) {
    case ClientUpdateAction.WebReload:
      await reloadWebApp();
      // Keeps the dialog busy until the new page replaces this one.
      return sleep(PAGE_RELOAD_MS);
    case ClientUpdateAction.OtaReload:
      return applyOta(status);
    case ClientUpdateAction.ApkInstall:
      return installApk(status);
    default:
      if (!status.appStoreUrl?.trim()) throw new Error('缺少应用商店链接，无法跳转更新');
      await Linking.openURL(status.appStoreUrl);
  }
}

function applyOta(status: ClientUpdateStatus): Promise<void> {
  suppressVersionAutoPresent();
  return runWithUpdateProgress(UpdateProgressPhase.ApplyingOta, async () => {
    const context = toOtaTrackContext(readLocalOtaIdentity(), status);
    trackOtaUpdateApplyStart(context);
    await confirmAndApplyOtaUpdate(context);
  });
}

async function installApk(status: ClientUpdateStatus): Promise<void> {
  const { latestApkVersion: targetVersion, apkUrl, appStoreUrl: storeUrl } = status;
  if (!targetVersion || !apkUrl) throw new Error('安装包信息缺失，请稍后重试');
  suppressVersionAutoPresent();
  const isReady = await isAndroidApkReady(targetVersion);
  await runWithUpdateProgress(
    UpdateProgressPhase.Downloading,
    () => confirmAndInstallAndroidApk({ targetVersion, apkUrl, storeUrl }),
    { enabled: !isReady },
  );
}
