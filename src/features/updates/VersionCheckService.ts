import { updateRuntime } from '@/platform/device/updateRuntime';
import { env } from '@/platform/env/env';
import {
  createThrottledAppTask,
  type ThrottledAppTask,
} from '@/platform/tasks/createThrottledAppTask';
import { waitForAppUiReady } from '@/platform/tasks/waitForAppUiReady';
import { noteOtaLaunchHealth } from '@/platform/updates/ota';
import { readLocalOtaIdentity } from '@/platform/updates/otaIdentity';
import { readErrorText } from '@/platform/updates/otaReports';
import {
  CLIENT_UPDATE_DEFAULT_CHECK_INTERVAL_MS,
  type ClientUpdateStatus,
} from '@/shared/updates/client-update';
import { apiVersion } from './api';
import { readPendingApkDebugInfo } from './apk/pendingApk';
import { shouldDeferVersionAutoPresentForFirstInstall } from './check/firstInstallGrace';
import { prepareIdleDownload } from './check/prepareIdleDownload';
import {
  isVersionAutoPresentSuppressed,
  resetVersionAutoPresentGate,
} from './dialogs/autoPresentGate';
import {
  findUpdateProblem,
  isUpdateDue,
  presentVersionUpdateDialog,
} from './dialogs/presentVersionUpdateDialog';
import {
  hideUpdateProgress,
  showUpdateProgress,
  UpdateProgressPhase,
} from './dialogs/updateProgress';

const NEVER_CHECKED = {
  checkIntervalMs: CLIENT_UPDATE_DEFAULT_CHECK_INTERVAL_MS,
  lastResolvedStatus: null as ClientUpdateStatus | null,
  lastCheckedAt: null as number | null,
  lastError: null as string | null,
  /** The outcome of the last check, as text for developers. */
  lastPrepareNote: null as string | null,
};

/** Checks for updates, downloads them and then offers them to the user. */
export class VersionCheckService {
  private static task: ThrottledAppTask | null = null;
  private static isStarted = false;
  private static state = NEVER_CHECKED;

  static start(): void {
    if (VersionCheckService.isStarted) {
      console.warn('版本检测服务已在运行');
      return;
    }
    VersionCheckService.isStarted = true;
    VersionCheckService.ensureTask().start();
  }

  static stop(): void {
    VersionCheckService.task?.stop();
    VersionCheckService.task = null;
    VersionCheckService.isStarted = false;
    VersionCheckService.state = NEVER_CHECKED;
    resetVersionAutoPresentGate();
  }

  /**
   * Checks for updates, unless the last check was too recent. Returns null if there is no result.
   */
  static async checkVersion(): Promise<ClientUpdateStatus | null> {
    const hasRun = await VersionCheckService.ensureTask().runNow();
    return hasRun ? VersionCheckService.state.lastResolvedStatus : null;
  }

  /**
   * Checks at the user's request. If the check or the download fails, throws an error with a text
   * to show.
   */
  static async checkVersionManually(): Promise<'already-latest' | 'update-available'> {
    showUpdateProgress(UpdateProgressPhase.Checking);
    try {
      const update = await VersionCheckService.fetchStatus();
      if (!update) throw new Error('当前平台暂不支持版本检测');
      const { status, failure } = await VersionCheckService.prepare(update, () =>
        showUpdateProgress(UpdateProgressPhase.Downloading),
      );
      if (!status || !isUpdateDue(status)) {
        if (failure) throw new Error(failure);
        return 'already-latest';
      }
      const problem = findUpdateProblem(status);
      if (problem) throw new Error(problem);
      hideUpdateProgress();
      await waitForAppUiReady();
      void presentVersionUpdateDialog(status);
      return 'update-available';
    } catch (error) {
      VersionCheckService.updateState({
        lastCheckedAt: Date.now(),
        lastError: readErrorText(error),
      });
      throw error;
    } finally {
      hideUpdateProgress();
    }
  }

  /** Returns the state of the service for the developer tools. */
  static async readDebugState() {
    const { lastResolvedStatus: lastStatus, ...state } = VersionCheckService.state;
    return {
      ...state,
      lastStatus,
      started: VersionCheckService.isStarted,
      localOta: readLocalOtaIdentity(),
      isEmergencyLaunch: updateRuntime?.running.isEmergencyLaunch ?? false,
      apkPending: await readPendingApkDebugInfo(),
    };
  }

  private static updateState(changes: Partial<typeof NEVER_CHECKED>): void {
    VersionCheckService.state = { ...VersionCheckService.state, ...changes };
  }

  private static ensureTask(): ThrottledAppTask {
    VersionCheckService.task ??= createThrottledAppTask({
      id: 'version-check',
      intervalMs: () => VersionCheckService.state.checkIntervalMs,
      run: VersionCheckService.runCheckCycle,
    });
    return VersionCheckService.task;
  }

  private static async fetchStatus(): Promise<ClientUpdateStatus | null> {
    noteOtaLaunchHealth();
    const { update, checkIntervalMs } = await apiVersion();
    VersionCheckService.updateState({ lastError: null, lastCheckedAt: Date.now() });
    if (checkIntervalMs >= 0) VersionCheckService.updateState({ checkIntervalMs });
    return update;
  }

  private static async prepare(update: ClientUpdateStatus, onDownloading?: () => void) {
    const prepared = await prepareIdleDownload(update, {
      refetchStatus: VersionCheckService.fetchStatus,
      onDownloading,
    });
    VersionCheckService.updateState({
      lastPrepareNote: prepared.note,
      lastResolvedStatus: prepared.status ?? { ...update, needsSoftUpdate: false },
    });
    return prepared;
  }

  /**
   * Returns true if no update is due or the user has accepted the update. Otherwise, the next
   * return to the app starts another check.
   */
  private static async runCheckCycle(): Promise<boolean> {
    const { task } = VersionCheckService;
    try {
      const update = await VersionCheckService.fetchStatus();
      if (!update) {
        const lastPrepareNote = '无更新状态（平台不支持或无配置）';
        VersionCheckService.updateState({ lastResolvedStatus: null, lastPrepareNote });
        return true;
      }
      const { status } = await VersionCheckService.prepare(update);
      if (!status || task !== VersionCheckService.task) return false;
      return !isUpdateDue(status) || (await VersionCheckService.presentUpdateIfNeeded(status));
    } catch (error) {
      VersionCheckService.updateState({
        lastResolvedStatus: null,
        lastCheckedAt: Date.now(),
        lastError: readErrorText(error),
        lastPrepareNote: null,
      });
      throw error;
    }
  }

  private static async presentUpdateIfNeeded(status: ClientUpdateStatus): Promise<boolean> {
    if (env.IS_DEV) {
      VersionCheckService.updateState({
        lastPrepareNote: '本地开发：跳过自动升级弹窗（强更/软更）',
      });
      return false;
    }
    if (isVersionAutoPresentSuppressed()) return false;
    if (await shouldDeferVersionAutoPresentForFirstInstall()) {
      const lastPrepareNote = '首次安装宽限期：跳过自动升级弹窗（不推进节流）';
      VersionCheckService.updateState({ lastPrepareNote });
      return false;
    }
    await waitForAppUiReady();
    return presentVersionUpdateDialog(status);
  }
}
