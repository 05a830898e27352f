import { readLibraryPermission, requestLibraryPermission } from '@/platform/device/mediaLibrary';
import { ensureSystemPermission } from './ensureSystemPermission';

export function ensureMediaLibraryPermission(): Promise<boolean> {
  return ensureSystemPermission({
    name: '相册',
    settingsContent: '请在系统设置中允许访问相册，设置完成后回来点「我已设置」继续选图',
    deniedMessage: '尚未开启相册权限，请在设置中允许后重试',
    getPermission: readLibraryPermission,
    requestPermission: requestLibraryPermission,
  });
}
