import { ClientUpdateAction, type ClientUpdateStatus } from '@/shared/updates/client-update';
import {
  formatVersionCheckDebugItems,
  type VersionCheckDebugState,
} from './formatVersionCheckDebugItems';

const NEVER_RUN: VersionCheckDebugState = {
  started: false,
  lastCheckedAt: null,
  lastError: null,
  lastPrepareNote: null,
  lastStatus: null,
  localOta: {
    updateId: null,
    channel: null,
    otaSeq: null,
    isEmbeddedLaunch: true,
    isEnabled: true,
  },
  isEmergencyLaunch: false,
  apkPending: null,
};

const STATUS: ClientUpdateStatus = {
  currentVersion: '1.0.0',
  needsForceUpdate: false,
  needsSoftUpdate: true,
  updateAction: ClientUpdateAction.OtaReload,
  latestOtaUpdateId: 'new',
};

const rowsOf = (difference: Partial<VersionCheckDebugState>) =>
  formatVersionCheckDebugItems({ ...NEVER_RUN, ...difference });

const readRow = (label: string, difference: Partial<VersionCheckDebugState>) =>
  rowsOf(difference).find((row) => row.label === label)?.value;

test('reports a missing result in the last row if no check has run', () => {
  const rows = rowsOf({});
  expect(rows.slice(0, 2).map(({ value }) => value)).toEqual(['未启动', '—']);
  expect(rows.at(-1)).toEqual({
    label: '最近判定结果',
    value: '尚无（未跑过检测或上次失败）',
  });
});

test('shows the path and download time of a package that waits to be installed', () => {
  const apkPending = { version: '3.0.1', apkUri: 'file:///pending.apk', downloadedAt: null };
  expect(rowsOf({ apkPending }).slice(10, 14)).toEqual([
    { label: 'APK 闲时下载', value: '已就绪 → 3.0.1' },
    { label: 'APK 本地路径', value: 'file:///pending.apk' },
    { label: 'APK 下载时间', value: '—' },
    { label: '热更闲时下载', value: '本轮未走热更闲时下载' },
  ]);
});

test.each([
  [{}, '是（仍在嵌入包）'],
  [{ isEnabled: false }, '热更未启用'],
  [{ isEmbeddedLaunch: false }, '是（本机无 updateId）'],
  [{ updateId: 'new' }, '否（已是服务端最新）'],
  [{ updateId: 'old' }, '是（本机 updateId 与服务端不一致）'],
])('reports whether the running update %j is outdated: %s', (running, text) => {
  const localOta = { ...NEVER_RUN.localOta, ...running };
  expect(readRow('相对服务端是否落后', { lastStatus: STATUS, localOta })).toBe(text);
});

test.each([
  ['热更：闲时下载已就绪', '已下载就绪（由 expo-updates 托管，无独立文件路径）'],
  ['热更：闲时下载未就绪', '未就绪：热更：闲时下载未就绪'],
  ['热更：本机策略拒绝', '未下载（本机策略拒绝该热更）'],
  ['网络错误', '网络错误'],
  [null, '本轮动作是热更（见准备阶段说明）'],
])('with the note "%s", describes the download as "%s"', (lastPrepareNote, text) => {
  expect(readRow('热更闲时下载', { lastPrepareNote, lastStatus: STATUS })).toBe(text);
});
