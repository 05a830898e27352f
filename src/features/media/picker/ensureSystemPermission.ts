import { openSystemSettings } from '@/platform/device/systemSettings';
import { askDialog } from '@/ui/overlays/dialog/askDialog';
import { message } from '@/ui/overlays/toast/message';

type PermissionStatus = { granted: boolean; canAskAgain: boolean };

export type SystemPermission = {
  /** The permission's name as shown in the dialogs. */
  name: string;
  settingsContent: string;
  deniedMessage: string;
  getPermission: () => Promise<{ granted: boolean }>;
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
  if ((await getPermission()).granted) return true;
  // Also requests a permission that was refused before, because the user may have closed Android's
  // dialog without an answer, or changed the setting since.
  const { granted, canAskAgain } = await requestPermission();
  if (granted || canAskAgain) return granted;

  const dialog = { title: `需要${name}权限`, content: settingsContent };
  if (!(await askDialog({ ...dialog, confirmText: '去设置', cancelText: '取消' }))) return false;
  openSystemSettings();
  if (!(await askDialog({ ...dialog, confirmText: '我已设置', cancelText: '取消' }))) return false;
  if ((await getPermission()).granted) return true;
  message.error(deniedMessage);
  return false;
}
