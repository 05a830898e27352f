import type { ValueOf } from '@/shared/util/types';

export const DevToolsView = {
  Home: 'home',
  StorageList: 'storage_list',
  StorageEdit: 'storage_edit',
  EnvInfo: 'env_info',
  AccountInfo: 'account_info',
  VersionUpdate: 'version_update',
  ApiEnv: 'api_env',
} as const;
export type DevToolsView = ValueOf<typeof DevToolsView>;

/** The entry in the storage editor. */
export type StorageEntry = { key: string; value: string; isNew: boolean };

/**
 * The open view. The screen compares this object to tell whether the developer has left the view.
 * If so, it ignores late results, such as a value read from the storage.
 */
export type DevToolsPage = { view: DevToolsView; entry?: StorageEntry };

const TITLES: Record<DevToolsView, string> = {
  [DevToolsView.Home]: '开发者工具',
  [DevToolsView.StorageList]: '本地 Storage',
  [DevToolsView.StorageEdit]: '编辑 Storage',
  [DevToolsView.EnvInfo]: '环境信息',
  [DevToolsView.AccountInfo]: '当前账号',
  [DevToolsView.VersionUpdate]: '版本更新状态',
  [DevToolsView.ApiEnv]: '服务环境',
};

export function resolveHeaderTitle(view: DevToolsView, isNewEntry: boolean): string {
  return view === DevToolsView.StorageEdit && isNewEntry ? '新建 Storage' : TITLES[view];
}
