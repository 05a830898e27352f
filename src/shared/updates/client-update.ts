import { coerce, gt } from 'semver';
import { ClientPlatform } from '@/shared/config/client-identity';
import { isTrimmedEmpty, trimText, trimTextList } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';
import { isOtaCompatibleWithAppVersion, parseOtaLabelVersion } from './ota-version';

/** The ways in which a client can update. */
export const ClientUpdateAction = {
  AppStore: 'app-store',
  WebReload: 'web-reload',
  OtaReload: 'ota-reload',
  ApkInstall: 'apk-install',
} as const;
export type ClientUpdateAction = ValueOf<typeof ClientUpdateAction>;

/** 12 hours. The server can return another interval. */
export const CLIENT_UPDATE_DEFAULT_CHECK_INTERVAL_MS = 43_200_000;

export type ClientUpdatePlanInput = {
  platform?: string;
  currentVersion: string;
  minSupportedClientVersion?: string;
  otaChannel?: string;
  deployVersion?: string;
  apkTargetVersion?: string;
  apkUrl?: string;
  appStoreUrl?: string;
  storeLatestVersion?: string;
  localOtaUpdateId?: string;
  latestOtaUpdateId?: string;
  latestOtaLabel?: string;
  /** Comma-separated ids of updates that the client has refused. */
  skippedOtaUpdateId?: string;
};

export type ClientUpdateStatusInput = {
  currentVersion: string;
  minSupportedClientVersion?: string;
  /** The version that an update would install, if it is known. */
  remoteVersion?: string | null;
  updateAction: ClientUpdateAction;
  appStoreUrl?: string;
  apkUrl?: string;
  otaUpdateAvailable?: boolean;
  latestOtaLabel?: string;
  latestOtaUpdateId?: string;
  otaRejectedByClientPolicy?: boolean;
};

/** The server's update decision for one client. */
export type ClientUpdateStatus = {
  currentVersion: string;
  needsForceUpdate: boolean;
  needsSoftUpdate: boolean;
  updateAction: ClientUpdateAction;
  appStoreUrl?: string;
  latestStoreVersion?: string;
  latestDeployVersion?: string;
  latestApkVersion?: string;
  apkUrl?: string;
  minSupportedClientVersion?: string;
  latestOtaLabel?: string;
  latestOtaUpdateId?: string;
  otaRejectedByClientPolicy?: boolean;
};

/** The response of the version endpoint. */
export type VersionCheckAnswer = {
  /** Null if the server doesn't offer updates for this platform. */
  update: ClientUpdateStatus | null;
  checkIntervalMs: number;
};

/** The rules by which the server decides whether and how a client updates. */
export class ClientUpdate {
  /** Compares the first version number in each text. Returns false if a text has none. */
  static isHigherVersion(current = '', candidate = ''): boolean {
    // Strict parsing would reject versions with a leading zero, such as 2024.05.
    const from = coerce(current, { loose: true });
    const to = coerce(candidate, { loose: true });
    return from !== null && to !== null && gt(to, from);
  }

  static isOtaBehind(localOtaUpdateId = '', latestOtaUpdateId = ''): boolean {
    return !isTrimmedEmpty(latestOtaUpdateId) && localOtaUpdateId !== latestOtaUpdateId;
  }

  static buildStatus(input: ClientUpdateStatusInput): ClientUpdateStatus {
    const { updateAction } = input;
    const current = input.currentVersion.trim();
    const minimum = trimText(input.minSupportedClientVersion) || undefined;
    const remote = trimText(input.remoteVersion) || undefined;

    // If the app store doesn't offer the minimum version, a forced update would lock users out.
    const canReachMinimum =
      updateAction !== ClientUpdateAction.AppStore ||
      (remote !== undefined && !ClientUpdate.isHigherVersion(remote, minimum));
    const needsForceUpdate = ClientUpdate.isHigherVersion(current, minimum) && canReachMinimum;

    const isUpdateOffered = () => {
      if (updateAction === ClientUpdateAction.OtaReload) return input.otaUpdateAvailable ?? false;
      // After a rollback, the deployed version is lower, so any difference counts.
      if (updateAction === ClientUpdateAction.WebReload) return !!remote && remote !== current;
      return ClientUpdate.isHigherVersion(current, remote);
    };

    const remoteIf = (action: ClientUpdateAction) => (updateAction === action ? remote : undefined);
    return {
      currentVersion: current,
      needsForceUpdate,
      needsSoftUpdate: !needsForceUpdate && isUpdateOffered(),
      updateAction,
      appStoreUrl: input.appStoreUrl,
      latestStoreVersion: remoteIf(ClientUpdateAction.AppStore),
      latestDeployVersion: remoteIf(ClientUpdateAction.WebReload),
      latestApkVersion: remoteIf(ClientUpdateAction.ApkInstall),
      apkUrl: input.apkUrl,
      minSupportedClientVersion: minimum,
      latestOtaLabel: input.latestOtaLabel,
      latestOtaUpdateId: input.latestOtaUpdateId,
      otaRejectedByClientPolicy: input.otaRejectedByClientPolicy,
    };
  }

  static resolvePlan(input: ClientUpdatePlanInput): ClientUpdateStatus {
    const { platform, appStoreUrl, apkUrl, apkTargetVersion, latestOtaUpdateId } = input;
    const { minSupportedClientVersion, storeLatestVersion } = input;
    const currentVersion = input.currentVersion.trim() || 'Unknown';
    const isPreRelease = input.otaChannel === 'pre';

    const plan = (
      updateAction: ClientUpdateAction,
      details: Omit<ClientUpdateStatusInput, 'currentVersion' | 'updateAction'>,
    ) =>
      ClientUpdate.buildStatus({
        currentVersion,
        minSupportedClientVersion,
        latestOtaLabel: input.latestOtaLabel,
        latestOtaUpdateId,
        updateAction,
        ...details,
      });
    const planStore = (remoteVersion?: string, otaRejectedByClientPolicy?: boolean) =>
      plan(ClientUpdateAction.AppStore, { remoteVersion, appStoreUrl, otaRejectedByClientPolicy });

    if (platform === ClientPlatform.Web) {
      return plan(ClientUpdateAction.WebReload, { remoteVersion: input.deployVersion });
    }
    if (platform === ClientPlatform.Android && apkTargetVersion && apkUrl) {
      const details = { remoteVersion: apkTargetVersion, appStoreUrl, apkUrl };
      return plan(ClientUpdateAction.ApkInstall, details);
    }
    if (ClientUpdate.isHigherVersion(currentVersion, minSupportedClientVersion)) {
      // Only the iOS store's version is known. Android stores are assumed to have the minimum
      // version.
      const isAndroid = platform === ClientPlatform.Android;
      return planStore(isAndroid ? minSupportedClientVersion : storeLatestVersion);
    }
    const isStoreAhead = ClientUpdate.isHigherVersion(currentVersion, storeLatestVersion);
    if (platform === ClientPlatform.Ios && !isPreRelease && isStoreAhead) {
      return planStore(storeLatestVersion);
    }
    const refusedIds = trimTextList(input.skippedOtaUpdateId?.split(','));
    const isRefused = !!latestOtaUpdateId && refusedIds.includes(latestOtaUpdateId);
    // The label contains the app version that the update was built for. In another version, the
    // update could crash the app.
    const targetAppVersion = parseOtaLabelVersion(input.latestOtaLabel) ?? currentVersion;
    const isUsable =
      !isRefused && isOtaCompatibleWithAppVersion({ targetAppVersion }, currentVersion);
    if (isUsable && ClientUpdate.isOtaBehind(input.localOtaUpdateId, latestOtaUpdateId)) {
      return plan(ClientUpdateAction.OtaReload, { otaUpdateAvailable: true });
    }
    return planStore(isPreRelease ? undefined : storeLatestVersion, isRefused);
  }
}
