import { readClientPlatform, readClientVersion } from '@/platform/device/appInfo';

export function logClientVersionAtStartup(): void {
  console.log(`[client] 当前版本 (${readClientPlatform()}): ${readClientVersion()}`);
}
