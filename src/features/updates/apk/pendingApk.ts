import { Linking } from 'react-native';
import { packageCache } from '@/platform/device/packageCache';
import { ANDROID_EMULATOR_HOST_LOOPBACK } from '@/shared/config/settings';
import { isCompleteArchive, MAX_ARCHIVE_END_LENGTH } from '@/shared/updates/isCompleteArchive';
import { isTrimmedEmpty } from '@/shared/util/text';
import { FN_NOOP, withTimeout } from '@/shared/util/timing';

/** How long callers wait for a download, which then continues for later calls. */
const DOWNLOAD_WAIT_MS = 180_000;
const FAILED_TEXT = '下载安装包失败，请稍后重试';
const LOCAL_HOSTS = ['localhost', '127.0.0.1', ANDROID_EMULATOR_HOST_LOOPBACK];

type ApkTarget = { targetVersion: string; apkUrl: string };

export type ApkFetchResult =
  { ready: true; targetVersion: string } | { ready: false; errorMessage: string };

export type PendingApkDebugInfo = { version: string; apkUri: string; downloadedAt: number | null };

/**
 * Returns the package that is ready to be installed. Deletes a package if the note with its version
 * is missing or invalid.
 */
export async function readPendingApkDebugInfo(): Promise<PendingApkDebugInfo | null> {
  const pending = await packageCache.read();
  const meta = parsePendingApkMeta(pending?.note);
  if (pending && meta) return { ...meta, apkUri: pending.uri };
  // Keeps the package during a download, because a new one may not have its note yet.
  if (!running) await packageCache.clear();
  return null;
}

export async function isAndroidApkReady(version: string): Promise<boolean> {
  return (await readPendingApkDebugInfo())?.version === version;
}

let running: { target: string; result: Promise<ApkFetchResult> } | null = null;

/** Downloads the package of a version unless it is ready. */
export function fetchAndroidApkIfNeeded(target: ApkTarget): Promise<ApkFetchResult> {
  return withTimeout(startOrJoinDownload(target), DOWNLOAD_WAIT_MS).catch(() => ({
    ready: false,
    errorMessage: '下载安装包超时，请检查网络后重试',
  }));
}

/** Only one package fits into the cache, so downloads run one after another. */
function startOrJoinDownload(wanted: ApkTarget): Promise<ApkFetchResult> {
  const target = JSON.stringify(wanted);
  if (running?.target === target) return running.result;
  const fetchInTurn = async () => {
    await running?.result;
    return fetchApk(wanted);
  };
  const result = fetchInTurn().finally(() => {
    if (running?.result === result) running = null;
  });
  running = { target, result };
  return result;
}

async function fetchApk({ targetVersion, apkUrl }: ApkTarget): Promise<ApkFetchResult> {
  let errorMessage = '无法访问本地缓存目录';
  try {
    if (await isAndroidApkReady(targetVersion)) return { ready: true, targetVersion };
    await packageCache.open();
    await packageCache.clear();
    errorMessage = FAILED_TEXT;
    if (!isTrustedAddress(apkUrl)) throw new Error(`Not loaded over https: ${apkUrl}`);
    const { size, end } = await packageCache.download(apkUrl, MAX_ARCHIVE_END_LENGTH);
    if (!isCompleteArchive(size, end)) throw new Error(`Incomplete package: ${size} bytes`);
    await packageCache.store(JSON.stringify({ version: targetVersion, downloaded_at: Date.now() }));
    return { ready: true, targetVersion };
  } catch (error) {
    console.warn('[APK] 下载失败', error);
    return { ready: false, errorMessage };
  } finally {
    await packageCache.deleteDownload().catch(FN_NOOP); // the next download overwrites the file
  }
}

/** Installs the package. If that fails, opens its store page or its download address instead. */
export async function confirmAndInstallAndroidApk({
  storeUrl,
  ...target
}: ApkTarget & { storeUrl?: string }): Promise<void> {
  const result = await fetchAndroidApkIfNeeded(target);
  if (result.ready) {
    try {
      await packageCache.install();
      return;
    } catch (error) {
      console.warn('[APK] 调起安装器失败，尝试兜底链接', error);
    }
  }
  if (storeUrl?.trim() && (await tryToOpen(storeUrl))) return;
  if (isTrustedAddress(target.apkUrl) && (await tryToOpen(target.apkUrl))) return;
  throw new Error(result.ready ? '无法打开安装包，请稍后重试' : result.errorMessage);
}

async function tryToOpen(address: string): Promise<boolean> {
  try {
    // Android hides which apps can open an address, so the only way to find out is to try.
    await Linking.openURL(address);
    return true;
  } catch {
    return false;
  }
}

/** Allows only HTTPS and local hosts, because an attacker could replace an unencrypted package. */
function isTrustedAddress(address: string): boolean {
  try {
    const { protocol, hostname } = new URL(address);
    return protocol === 'https:' || (protocol === 'http:' && LOCAL_HOSTS.includes(hostname));
  } catch {
    return false;
  }
}

function parsePendingApkMeta(note = ''): Omit<PendingApkDebugInfo, 'apkUri'> | null {
  try {
    const { version, downloaded_at } = JSON.parse(note);
    if (typeof version !== 'string' || isTrimmedEmpty(version)) return null;
    return { version, downloadedAt: typeof downloaded_at === 'number' ? downloaded_at : null };
  } catch {
    return null;
  }
}
