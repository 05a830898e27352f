import * as Updates from 'expo-updates';
import type { UpdateRuntime } from '@/platform/updates/UpdateRuntime';

const RELOAD_SCREEN = { backgroundColor: '#000000', spinner: { enabled: true } };

/** Null if over-the-air updates are disabled in this build. */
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
        // A rollback to the package's own script is applied like any other update.
        return { isAvailable: isAvailable || isRollBackToEmbedded, reason };
      },
      download: async () => (await Updates.fetchUpdateAsync()).isNew,
      restart: () => Updates.reloadAsync({ reloadScreenOptions: RELOAD_SCREEN }),
    }
  : null;

/** Returns the version that an update must match to run in the installed package. */
export function readRuntimeVersion(): string | null {
  return Updates.runtimeVersion;
}
