import { channelToServerEnv, getApiBaseUrl } from '@/shared/config/server-env';
import { isTrimmedEmpty, trimText } from '@/shared/util/text';
import { formatOtaLabel } from './ota-version';
import { OssEnv, type OtaChannel } from './storage-env';

export const WORKSPACE_VERSION_FILE_NAME = 'version.json';

export const OTA_NATIVE_PLATFORMS = ['ios', 'android'] as const;
export type OtaNativePlatform = (typeof OTA_NATIVE_PLATFORMS)[number];

/** The latest update that was published on a channel. */
export type OtaChannelRecord = {
  /**
   * The number of the update on the channel, starting at 1. The app reads it as `extra.ota_seq` in
   * the manifest.
   */
  seq: number;
  updateId: string;
  publishedAt?: number;
  git_tag?: string;
  message?: string;
};

export type OtaChannelRecords = Partial<Record<OtaChannel, OtaChannelRecord>>;

export type WorkspaceVersionFile = {
  /** The version that is available in the App Store. */
  applePublishedVersion: string;
  /** The app version that current releases are built for. */
  targetAppVersion: string;
  codebaseRootVersion: string;
  deployPatch: number;
  ota?: OtaChannelRecords;
};

export type LatestOtaSnapshot = {
  otaLabel: string;
  seq: number;
  updateId: string;
  targetAppVersion: string;
  channel: OtaChannel;
  publishedAt: number | null;
  git_tag?: string;
  message?: string;
};

export function formatDeployVersion(targetAppVersion: string, deployPatch: number): string {
  return `${targetAppVersion}-patch.${deployPatch}`;
}

export function buildLatestOtaSnapshot(
  record: Partial<OtaChannelRecord> | null | undefined,
  targetAppVersion: string,
  channel: OtaChannel,
): LatestOtaSnapshot | null {
  const { seq = 0, updateId, publishedAt = null, git_tag, message } = record ?? {};
  if (seq < 1 || !updateId || isTrimmedEmpty(updateId)) return null;
  const otaLabel = formatOtaLabel(targetAppVersion, seq);
  return { otaLabel, seq, updateId, targetAppVersion, channel, publishedAt, git_tag, message };
}

/** Returns a state without updates, in which each channel's next update has the number 1. */
export function resetWorkspaceOtaState(): OtaChannelRecords {
  return {};
}

export function applyOtaChannelPublish(
  file: WorkspaceVersionFile,
  update: Omit<OtaChannelRecord, 'seq'> & { channel: OtaChannel },
): WorkspaceVersionFile {
  const { channel, updateId, publishedAt = Date.now(), git_tag, message } = update;
  const seq = (file.ota?.[channel]?.seq ?? 0) + 1;
  const record = { seq, updateId: updateId.trim(), publishedAt, git_tag, message };
  return { ...file, ota: { ...file.ota, [channel]: record } };
}

export function buildWorkspaceVersionSnapshot(
  versions: Omit<WorkspaceVersionFile, 'codebaseRootVersion'>,
): WorkspaceVersionFile {
  const { applePublishedVersion, targetAppVersion, deployPatch, ota } = versions;
  const codebaseRootVersion = formatDeployVersion(targetAppVersion, deployPatch);
  return { applePublishedVersion, targetAppVersion, codebaseRootVersion, deployPatch, ota };
}

export function otaStoredManifestFileName(platform: OtaNativePlatform): string {
  return `manifest.${platform}.json`;
}

/** Builds the addresses at which apps request updates and the paths at which updates are stored. */
export class OtaUpdates {
  static buildManifestApiUrl(channel: string): string {
    return `${getApiBaseUrl(channelToServerEnv(channel))}/updates/getManifest`;
  }

  /**
   * Throws an error if the channel is invalid, because an app built with it would never receive
   * updates.
   */
  static resolveManifestApiUrlForAppBuild(channelSetting: string | null | undefined): string {
    const channel = trimText(channelSetting);
    if (!OssEnv.resolveFromOtaChannel(channel)) {
      throw new Error(
        '缺少构建设置 EXPO_PUBLIC_UPDATE_CHANNEL：请在构建配置的 env、CI action 或发布脚本中将其设为 pre 或 production',
      );
    }
    return OtaUpdates.buildManifestApiUrl(channel);
  }

  static buildBundleOssPrefix(bundle: {
    channel: string;
    runtimeVersion: string;
    otaSeq: number;
    updateId: string;
  }): string {
    const { channel, runtimeVersion, otaSeq, updateId } = bundle;
    if (!Number.isInteger(otaSeq) || otaSeq < 1) throw new Error(`无效 otaSeq：${otaSeq}`);
    const folder = OssEnv.assertOtaChannelFolder(channel);
    return [folder, 'ota', channel, runtimeVersion, `ota.${otaSeq}`, updateId].join('/');
  }

  static buildStoredManifestOssKey(bundlePrefix: string, platform: OtaNativePlatform): string {
    return `${bundlePrefix}/${otaStoredManifestFileName(platform)}`;
  }
}
