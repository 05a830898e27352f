import { formatApiUrlOverrideLabel, useApiEnvOverrideStore } from '@/platform/env/apiEnvOverride';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import type { ServerEnv } from '@/shared/config/server-env';
import { ApiEnvBanner } from './ApiEnvBanner';

/** The server chosen in the developer tools. Null means that the build's own server is used. */
export class ApiEnv {
  static readonly Banner = ApiEnvBanner;

  static get(): ServerEnv | null {
    return useApiEnvOverrideStore.getState().override;
  }

  static formatLabel(override: ServerEnv | null): string {
    return formatApiUrlOverrideLabel(override);
  }

  /**
   * Switches to another server. Signs the user out, because a session is valid on one server only.
   */
  static async apply(override: ServerEnv | null): Promise<void> {
    if (override === ApiEnv.get()) return;
    const key = STORAGE_KEYS.DEV_API_SERVER_ENV_OVERRIDE;
    await (override === null ? AppStorage.removeItem(key) : AppStorage.setItem(key, override));
    useApiEnvOverrideStore.getState().setOverride(override);
    await UserAuthService.logout();
  }
}
