import { openSystemSettings } from '@/platform/device/systemSettings';
import { askDialog } from '@/ui/overlays/dialog/askDialog';
import { message } from '@/ui/overlays/toast/message';

type PermissionStatus = { granted: boolean; canAskAgain: boolean };

export type SystemPermission = {
  /** The permission's name as shown in the dialogs. */
  name: string;
  settingsContent: string;
  deniedMessage: string;
  getPermission: () => Promise<PermissionStatus>;
  requestPermission: () => Promise<PermissionStatus>;
};

/**
 * Requests the permission. If the system no longer shows the request, offers to open the settings.
 */
export async function ensureSystemPermission({
  name,
  settingsContent,
  deniedMessage,
  getPermission,
  requestPermission,
}: SystemPermission): Promise<boolean> {
  let status = await getPermission();
  if (!status.granted && status.canAskAgain) {
    status = await requestPermission();
    if (!status.granted && status.canAskAgain) return false;
  }
  if (status.granted) return true;

  const dialog = { title: `需要${name}权限`, content: settingsContent };
  if (!(await askDialog({ ...dialog, confirmText: '去设置', cancelText: '取消' }))) return false;
  openSystemSettings();
  if (!(await askDialog({ ...dialog, confirmText: '我已设置', cancelText: '取消' }))) return false;
  if ((await getPermission()).granted) return true;
  message.error(deniedMessage);
  return false;
}
