import { ensureSystemPermission } from '@/features/media/picker/ensureSystemPermission';
import { readLocationPermission, requestLocationPermission } from '@/platform/device/location';

export function ensureLocationPermission(): Promise<boolean> {
  return ensureSystemPermission({
    name: '定位',
    settingsContent: '请在系统设置中允许获取位置，设置完成后回来点「我已设置」继续',
    deniedMessage: '尚未开启定位权限，请在设置中允许后重试',
    getPermission: readLocationPermission,
    requestPermission: requestLocationPermission,
  });
}
