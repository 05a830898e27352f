import { webPage } from '@/platform/device/webPage';
import { WEB_APP_PATH } from '@/shared/config/deep-links';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { message } from '@/ui/overlays/toast/message';

export const OUTDATED_PAGE_TITLE = '页面资源已过期';
export const OUTDATED_PAGE_TEXT = '站点已更新，当前页面部分资源无法加载。刷新页面即可恢复正常。';

export const OFFLINE_TITLE = '网络已断开';
export const OFFLINE_TEXT = '请连上网络后重试';

const CHUNK_ERROR_TEXTS = [
  'Loading chunk',
  'Loading module',
  'ChunkLoadError',
  'Failed to fetch dynamically imported module',
  'Importing a module script failed',
  'error loading dynamically imported module',
  'Requiring unknown module',
];

/** A browser loads parts of the app when they are needed; a newer deployment has taken them away. */
export function isWebChunkLoadError(error: Error): boolean {
  return webPage !== null && CHUNK_ERROR_TEXTS.some((text) => error.message.includes(text));
}

export function reloadWebApp(path?: string): void {
  // Without a line the browser would put its own error page in the app's place.
  if (webPage?.isOffline()) message.error(`${OFFLINE_TITLE}，${OFFLINE_TEXT}`);
  else webPage?.reload(path);
}

export function reloadWebAppToRoot(): void {
  reloadWebApp(`${WEB_APP_PATH}/`);
}

/** Gives whether it asks: what the user is being asked already is not covered. */
export function promptReloadWebAppOnChunkError(error: Error): boolean {
  if (!isWebChunkLoadError(error) || useDialogStore.getState().visible) return false;
  if (webPage?.isOffline()) {
    message.error(`${OFFLINE_TITLE}，${OFFLINE_TEXT}`);
    return false;
  }
  dialog.confirm({
    title: OUTDATED_PAGE_TITLE,
    content: OUTDATED_PAGE_TEXT,
    confirmText: '立即刷新',
    cancelText: '稍后再说',
    dismissable: false,
    outlivesSession: true,
    onConfirm: () => reloadWebApp(),
  });
  return true;
}
