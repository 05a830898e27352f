import { ClientUpdateAction, type ClientUpdateStatus } from '@/shared/updates/client-update';

type DescribeUpdate = (status: ClientUpdateStatus) => string;

type UpdateDialogTexts = {
  confirmText: string;
  /** The text for a required update, without which the app can no longer be used. */
  forced: DescribeUpdate;
  offered: DescribeUpdate;
};

export const UPDATE_DIALOG_TEXTS: Record<ClientUpdateAction, UpdateDialogTexts> = {
  [ClientUpdateAction.WebReload]: {
    confirmText: '立即刷新',
    forced: ({ currentVersion, minSupportedClientVersion: minimum }) =>
      minimum
        ? `当前页面版本（${currentVersion}）已不再受支持，请刷新并加载 ${minimum} 或更高版本后继续使用。`
        : `当前页面版本（${currentVersion}）已不再受支持，请刷新页面后继续使用。`,
    offered: ({ currentVersion, latestDeployVersion: latest }) =>
      latest
        ? `已发布新版本 ${latest}（当前 ${currentVersion}）。刷新页面可加载最新功能，并避免页面报错。`
        : '已发布新版本，刷新页面可加载最新功能，并避免页面报错。',
  },
  [ClientUpdateAction.OtaReload]: {
    confirmText: '1秒升级',
    forced: ({ currentVersion, latestOtaLabel: label }) =>
      label
        ? `当前版本（${currentVersion}）已不再受支持，须加载热更新 ${label}。更新已准备就绪，确认后将重启应用。`
        : `当前版本（${currentVersion}）已不再受支持，须加载热更新。更新已准备就绪，确认后将重启应用。`,
    offered: ({ currentVersion, latestOtaLabel: label }) =>
      label
        ? `已发布热更新 ${label}（当前 ${currentVersion}）。更新已就绪，确认后将重启App以加载。`
        : '已发布热更新。更新已就绪，确认后将重启App以加载。',
  },
  [ClientUpdateAction.ApkInstall]: {
    confirmText: '升级',
    forced: ({ currentVersion, latestApkVersion, minSupportedClientVersion }) => {
      const target = latestApkVersion || minSupportedClientVersion;
      return target
        ? `当前版本（${currentVersion}）已不再受支持，请升级至 ${target} 或更高版本后继续使用。`
        : `当前版本（${currentVersion}）已不再受支持，请升级后继续使用。`;
    },
    offered: ({ currentVersion, latestApkVersion: latest }) =>
      latest
        ? `已准备好新版本 ${latest}（当前 ${currentVersion}）。点击升级将打开系统安装界面。`
        : '已准备好新版本，点击升级将打开系统安装界面。',
  },
  [ClientUpdateAction.AppStore]: {
    confirmText: '立即更新',
    forced: ({ currentVersion, minSupportedClientVersion: minimum }) =>
      minimum
        ? `当前版本（${currentVersion}）已不再受支持，请更新至 ${minimum} 或更高版本后继续使用。`
        : `当前版本（${currentVersion}）已不再受支持，请更新到最新版本后继续使用。`,
    offered: ({ currentVersion, latestStoreVersion: latest }) =>
      latest
        ? `已发布新版本 ${latest}（当前 ${currentVersion}）。建议尽快更新，以获得最佳体验。`
        : '已发布新版本，建议尽快更新。',
  },
};
