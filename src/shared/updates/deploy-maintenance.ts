import { ServerEnv } from '@/shared/config/server-env';
import { UrlMaker } from '@/shared/media/url-maker';
import { isPlainObject } from '@/shared/util/values';
import { OssEnv } from './storage-env';

/**
 * The upgrade state of a deployed server, stored in a file that is available while the server is
 * down.
 */
export type DeployMaintenanceMarker = {
  active: boolean;
  /** The message that users see during the upgrade. */
  message: string;
};

export type DeployMaintenanceFile = { ossPath: string; url: string };

export class DeployMaintenance {
  static readonly message = '服务器升级中（预计10分钟），对此带来的不便深表歉意～';

  /** Returns null for a local server, because it is never deployed. */
  static file(serverEnv: ServerEnv): DeployMaintenanceFile | null {
    return serverEnv === ServerEnv.Local ? null : DeployMaintenance.deployedFile(serverEnv);
  }

  static deployedFile(serverEnv: ServerEnv): DeployMaintenanceFile {
    const name = serverEnv === ServerEnv.Pre ? 'pre' : 'production';
    const ossPath = `${OssEnv.resolveFromNodeEnv(name)}/maintenance.json`;
    return { ossPath, url: UrlMaker.asset(ossPath) };
  }

  static serialize(active: boolean): string {
    const marker: DeployMaintenanceMarker = { active, message: DeployMaintenance.message };
    return JSON.stringify(marker);
  }

  /** Keeps the message from the file, because an operator may have changed it. */
  static parse(text: string): DeployMaintenanceMarker {
    const marker: unknown = JSON.parse(text);
    const { active, message } = isPlainObject(marker) ? marker : {};
    if (typeof active !== 'boolean' || typeof message !== 'string' || message === '') {
      throw new Error('发布维护标记格式无效');
    }
    return { active, message };
  }
}
