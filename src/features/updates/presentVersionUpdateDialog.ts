import { Linking } from 'react-native';
import { confirmAndApplyOtaUpdate } from '@/platform/updates/ota';
import { readLocalOtaIdentity } from '@/platform/updates/otaIdentity';
import {
  toOtaTrackContext,
  trackOtaUpdateApplyStart,
  trackOtaUpdatePrompt,
} from '@/platform/updates/otaReports';
import { ClientUpdateAction, type ClientUpdateStatus } from '@/shared/updates/client-update';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { UPDATE_DIALOG_TEXTS } from './updateDialogTexts';

export function presentVersionUpdateDialog(status: ClientUpdateStatus): void {
  const { updateAction, needsForceUpdate } = status;
  const { confirmText, forced, offered } = UPDATE_DIALOG_TEXTS[updateAction];
  const isPage = updateAction === ClientUpdateAction.WebReload;
  const forcedTitle = isPage ? '需要刷新页面' : '需要更新';
  if (updateAction === ClientUpdateAction.OtaReload) {
    trackOtaUpdatePrompt(toOtaTrackContext(readLocalOtaIdentity(), status));
  }
  dialog.warning({
    title: needsForceUpdate ? forcedTitle : '发现新版本',
    content: needsForceUpdate ? forced(status) : offered(status),
    confirmText,
    cancelText: '稍后再说',
    showCancel: !needsForceUpdate,
    dismissable: false,
    outlivesSession: true,
    onConfirm: () => applyUpdate(status),
  });
}

/** The dialog shows what it throws. */
async function applyUpdate(status: ClientUpdateStatus): Promise<void> {
  switch (status.updateAction) {
    case ClientUpdateAction.WebReload:
      return globalThis.location.reload();
    case ClientUpdateAction.OtaReload: {
      const context = toOtaTrackContext(readLocalOtaIdentity(), status);
      trackOtaUpdateApplyStart(context);
      return confirmAndApplyOtaUpdate(context);
    }
    case ClientUpdateAction.ApkInstall:
      if (!status.apkUrl) throw new Error('安装包信息缺失，请稍后重试');
      return Linking.openURL(status.apkUrl);
    default:
      if (!status.appStoreUrl) throw new Error('缺少应用商店链接，无法跳转更新');
      return Linking.openURL(status.appStoreUrl);
  }
}
