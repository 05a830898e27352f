import { webPage } from '@/platform/device/webPage';
import { WEB_APP_PATH } from '@/shared/config/deep-links';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { message } from '@/ui/overlays/toast/message';

export const OUTDATED_PAGE_TITLE = '页面资源已过期';
export const OUTDATED_PAGE_TEXT = '站点已更新，当前页面部分资源无法加载。刷新页面即可恢复正常。';

export const OFFLINE_TITLE = '网络已断开';
export const OFFLINE_TEXT = '请连上网络后重试';
const OFFLINE_NOTICE = `${OFFLINE_TITLE}，${OFFLINE_TEXT}`;

const CHUNK_ERROR_TEXTS = [
  'Loading chunk',
  'Loading module',
  'ChunkLoadError',
  'Failed to fetch dynamically imported module',
  'Importing a module script failed',
  'error loading dynamically imported module',
  'Requiring unknown module',
];

/** Whether a part of the web app failed to load, usually because a newer deployment removed it. */
export function isWebChunkLoadError(error: Error): boolean {
  return webPage !== null && CHUNK_ERROR_TEXTS.some((text) => error.message.includes(text));
}

/**
 * Reloads the web app. If the site can't be reached, throws an error with a text to show, because a
 * reload would replace the app with the browser's error page.
 */
export async function reloadWebApp(path?: string): Promise<void> {
  if (!webPage) return;
  if (!(await webPage.isReachable())) throw new Error(OFFLINE_NOTICE);
  webPage.reload(path);
}

export const reloadWebAppToRoot = () => reloadWebApp(`${WEB_APP_PATH}/`);

export async function promptReloadWebAppOnChunkError(error: Error): Promise<void> {
  if (!webPage || !isWebChunkLoadError(error)) return;
  if (!(await webPage.isReachable())) return message.error(OFFLINE_NOTICE);
  if (useDialogStore.getState().visible) return; // never replaces another dialog
  dialog.confirm({
    title: OUTDATED_PAGE_TITLE,
    content: OUTDATED_PAGE_TEXT,
    confirmText: '立即刷新',
    cancelText: '稍后再说',
    dismissable: false,
    outlivesSession: true,
    onConfirm: () => reloadWebApp(),
  });
}
