import { useEffect } from 'react';
import { logClientVersionAtStartup } from '@/platform/server/clientVersion';
import { readLocalOtaIdentity } from '@/platform/updates/otaIdentity';
import { VersionCheckService } from './VersionCheckService';

/** Checks for updates while mounted. Used once, at the root of the app. */
export function useInitializeVersionCheck(): void {
  useEffect(() => {
    logClientVersionAtStartup();
    const { isEnabled, channel, updateId, isEmbeddedLaunch } = readLocalOtaIdentity();
    if (isEnabled) console.log('[client] OTA 身份', { channel, updateId, isEmbeddedLaunch });
    VersionCheckService.start();
    return VersionCheckService.stop;
  }, []);
}
