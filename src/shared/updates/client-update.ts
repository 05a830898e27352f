import { coerce, gt } from 'semver';
import { ClientPlatform } from '@/shared/config/client-identity';
import { isTrimmedEmpty, trimText, trimTextList } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';
import { isOtaCompatibleWithAppVersion, parseOtaLabelVersion } from './ota-version';

/** How a client brings itself up to date. */
export const ClientUpdateAction = {
  AppStore: 'app-store',
  WebReload: 'web-reload',
  OtaReload: 'ota-reload',
  ApkInstall: 'apk-install',
} as const;
export type ClientUpdateAction = ValueOf<typeof ClientUpdateAction>;

/** Holds until the server names another interval. */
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
  /** Comma-separated ids that the client refuses to apply. */
  skippedOtaUpdateId?: string;
};

export type ClientUpdateStatusInput = {
  currentVersion: string;
  minSupportedClientVersion?: string;
  /** The version to which the update leads. */
  remoteVersion?: string | null;
  updateAction: ClientUpdateAction;
  appStoreUrl?: string;
  apkUrl?: string;
  otaUpdateAvailable?: boolean;
  latestOtaLabel?: string;
  latestOtaUpdateId?: string;
  otaRejectedByClientPolicy?: boolean;
};

/** The server's decision for one client; the app reads it field by field. */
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

/** What the version endpoint answers. */
export type VersionCheckAnswer = {
  /** Null when the server knows no updates for this platform. */
  update: ClientUpdateStatus | null;
  checkIntervalMs: number;
};

/** The rule by which the server decides whether and how one client has to update. */
export class ClientUpdate {
  /** Compares the first number in each text, of up to three parts; without one nothing is higher. */
  static isHigherVersion(current = '', candidate = ''): boolean {
    // Strictly read, a part such as the 05 of 2024.05 would make the whole version unreadable.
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

    // Sending a client to a store that sells no supported version would lock it out.
    const canReachMinimum =
      updateAction !== ClientUpdateAction.AppStore ||
      (remote !== undefined && !ClientUpdate.isHigherVersion(remote, minimum));
    const needsForceUpdate = ClientUpdate.isHigherVersion(current, minimum) && canReachMinimum;

    const isUpdateOffered = () => {
      if (updateAction === ClientUpdateAction.OtaReload) return input.otaUpdateAvailable ?? false;
      // A deployment that was rolled back is to be loaded too.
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
      way: Omit<ClientUpdateStatusInput, 'currentVersion' | 'updateAction'>,
    ) =>
      ClientUpdate.buildStatus({
        currentVersion,
        minSupportedClientVersion,
        latestOtaLabel: input.latestOtaLabel,
        latestOtaUpdateId,
        updateAction,
        ...way,
      });
    const planStore = (remoteVersion?: string, otaRejectedByClientPolicy?: boolean) =>
      plan(ClientUpdateAction.AppStore, { remoteVersion, appStoreUrl, otaRejectedByClientPolicy });

    if (platform === ClientPlatform.Web) {
      return plan(ClientUpdateAction.WebReload, { remoteVersion: input.deployVersion });
    }
    if (platform === ClientPlatform.Android && apkTargetVersion && apkUrl) {
      const way = { remoteVersion: apkTargetVersion, appStoreUrl, apkUrl };
      return plan(ClientUpdateAction.ApkInstall, way);
    }
    if (ClientUpdate.isHigherVersion(currentVersion, minSupportedClientVersion)) {
      // The version on sale is known for iOS only; an Android store is trusted to have the minimum.
      const isAndroid = platform === ClientPlatform.Android;
      return planStore(isAndroid ? minSupportedClientVersion : storeLatestVersion);
    }
    const isStoreAhead = ClientUpdate.isHigherVersion(currentVersion, storeLatestVersion);
    if (platform === ClientPlatform.Ios && !isPreRelease && isStoreAhead) {
      return planStore(storeLatestVersion);
    }
    const refusedIds = trimTextList(input.skippedOtaUpdateId?.split(','));
    const isRefused = !!latestOtaUpdateId && refusedIds.includes(latestOtaUpdateId);
    // Its label tells which version an update was made for; in another one its script may crash.
    const targetAppVersion = parseOtaLabelVersion(input.latestOtaLabel) ?? currentVersion;
    const isUsable =
      !isRefused && isOtaCompatibleWithAppVersion({ targetAppVersion }, currentVersion);
    if (isUsable && ClientUpdate.isOtaBehind(input.localOtaUpdateId, latestOtaUpdateId)) {
      return plan(ClientUpdateAction.OtaReload, { otaUpdateAvailable: true });
    }
    return planStore(isPreRelease ? undefined : storeLatestVersion, isRefused);
  }
}
