import type { OtaIdentity } from '@/platform/updates/otaIdentity';
import { ClientUpdateAction, type ClientUpdateStatus } from '@/shared/updates/client-update';
import { type DevToolsInfoItem, formatPlain, formatYesNo, UPDATE_PACKAGE } from '../info/infoItems';

export type VersionCheckDebugState = {
  started: boolean;
  lastCheckedAt: number | null;
  lastError: string | null;
  /** What the last check did, as text for developers. */
  lastPrepareNote: string | null;
  lastStatus: ClientUpdateStatus | null;
  localOta: OtaIdentity;
  isEmergencyLaunch: boolean;
  apkPending: { version: string; apkUri: string; downloadedAt: number | null } | null;
};

const ACTION_LABELS: Partial<Record<ClientUpdateAction, string>> = {
  [ClientUpdateAction.OtaReload]: '热更新（闲时已下载，确认后自动重启加载）',
  [ClientUpdateAction.ApkInstall]: '安装包升级（CDN APK，闲时下载后安装）',
  [ClientUpdateAction.WebReload]: '网页刷新',
};

export function formatUpdateActionLabel(action: ClientUpdateAction): string {
  return ACTION_LABELS[action] ?? '商店/空闲（本轮不走热更或 APK 闲时下载）';
}

export function formatVersionCheckDebugItems(state: VersionCheckDebugState): DevToolsInfoItem[] {
  const { localOta, apkPending, lastStatus } = state;
  const rows: [label: string, value: string][] = [
    ['检测服务', state.started ? '已启动' : '未启动'],
    ['最近检测时间', formatTime(state.lastCheckedAt)],
    ['最近检测错误', formatPlain(state.lastError)],
    ['准备阶段说明', formatPlain(state.lastPrepareNote)],
    ['本机热更开关', localOta.isEnabled ? '开' : '关'],
    [
      '本机运行来源',
      localOta.isEmbeddedLaunch ? '嵌入包（安装包自带，非热更）' : '热更包（已应用 OTA）',
    ],
    ['本机 updateId', formatPlain(localOta.updateId)],
    ['本机热更序号 ota_seq', formatPlain(localOta.otaSeq)],
    ['本机热更频道', formatPlain(localOta.channel)],
    [
      `${UPDATE_PACKAGE} 紧急回退`,
      state.isEmergencyLaunch ? '是（上次热更启动失败，已滚回嵌入包）' : '否',
    ],
    ['APK 闲时下载', apkPending ? `已就绪 → ${apkPending.version}` : '无本地待装包'],
  ];
  if (apkPending) {
    rows.push(
      ['APK 本地路径', apkPending.apkUri],
      ['APK 下载时间', formatTime(apkPending.downloadedAt)],
    );
  }
  rows.push(['热更闲时下载', describeIdleDownload(state)]);
  rows.push(
    ...(lastStatus
      ? statusRows(lastStatus, localOta)
      : [['最近判定结果', '尚无（未跑过检测或上次失败）'] as [string, string]]),
  );
  return rows.map(([label, value]) => ({ label, value }));
}

function statusRows(status: ClientUpdateStatus, localOta: OtaIdentity): [string, string][] {
  const isRejected = status.otaRejectedByClientPolicy;
  return [
    ['本轮更新动作', formatUpdateActionLabel(status.updateAction)],
    ['是否强制更新', formatYesNo(status.needsForceUpdate)],
    ['是否提示软更新', formatYesNo(status.needsSoftUpdate)],
    ['当前客户端版本', status.currentVersion],
    ['最低兼容版本', formatPlain(status.minSupportedClientVersion)],
    ['服务端最新热更号', formatPlain(status.latestOtaLabel)],
    ['服务端最新热更 updateId', formatPlain(status.latestOtaUpdateId)],
    ['相对服务端是否落后', describeOtaLag(status, localOta)],
    [
      '热更被本机策略拒绝',
      isRejected ? '是（如曾启动失败 previously_failed，须发新包或重装）' : formatYesNo(isRejected),
    ],
    ['CDN 目标 APK 版本', formatPlain(status.latestApkVersion)],
    ['商店最新版本', formatPlain(status.latestStoreVersion)],
  ];
}

function describeOtaLag({ latestOtaUpdateId }: ClientUpdateStatus, localOta: OtaIdentity): string {
  if (!localOta.isEnabled) return '热更未启用';
  if (!latestOtaUpdateId) return '服务端无最新热更';
  if (!localOta.updateId) {
    return localOta.isEmbeddedLaunch ? '是（仍在嵌入包）' : '是（本机无 updateId）';
  }
  return localOta.updateId === latestOtaUpdateId
    ? '否（已是服务端最新）'
    : '是（本机 updateId 与服务端不一致）';
}

/**
 * Searches the note for known phrases, because the outcome of the download isn't stored separately.
 */
function describeIdleDownload({ lastPrepareNote, lastStatus }: VersionCheckDebugState): string {
  const noteIncludes = (...words: string[]) =>
    words.some((word) => lastPrepareNote?.includes(word));
  if (noteIncludes('闲时下载 Ready', '闲时下载已就绪', '已下载就绪')) {
    return `已下载就绪（由 ${UPDATE_PACKAGE} 托管，无独立文件路径）`;
  }
  if (noteIncludes('软更下载未就绪', '下载未就绪')) return `未就绪：${lastPrepareNote}`;
  if (noteIncludes('策略拒绝', 'previously_failed')) return '未下载（本机策略拒绝该热更）';
  if (lastStatus?.updateAction === ClientUpdateAction.OtaReload) {
    return lastPrepareNote || '本轮动作是热更（见准备阶段说明）';
  }
  return '本轮未走热更闲时下载';
}

function formatTime(at: number | null): string {
  return at === null ? '—' : new Date(at).toLocaleString();
}
