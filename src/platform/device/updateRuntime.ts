import * as Updates from 'expo-updates';
import type { UpdateRuntime } from '@/platform/updates/UpdateRuntime';

const RELOAD_SCREEN = { backgroundColor: '#000000', spinner: { enabled: true } };

/** Null where the build takes no updates over the air. */
export const updateRuntime: UpdateRuntime | null = Updates.isEnabled
  ? {
      running: {
        id: Updates.updateId,
        channel: Updates.channel || null,
        extra: { ...('extra' in Updates.manifest ? Updates.manifest.extra : null) },
        isEmbedded: Updates.isEmbeddedLaunch,
        isEmergencyLaunch: Updates.isEmergencyLaunch,
      },
      check: async () => {
        const { isAvailable, isRollBackToEmbedded, reason } = await Updates.checkForUpdateAsync();
        // The way back to the package's own script is loaded like any other update.
        return { isAvailable: isAvailable || isRollBackToEmbedded, reason };
      },
      download: async () => (await Updates.fetchUpdateAsync()).isNew,
      restart: () => Updates.reloadAsync({ reloadScreenOptions: RELOAD_SCREEN }),
    }
  : null;

/** Which updates the installed package can run. */
export function readRuntimeVersion(): string | null {
  return Updates.runtimeVersion;
}
