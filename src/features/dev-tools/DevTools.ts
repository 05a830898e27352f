import { ApiEnv } from './environment/ApiEnv';
import { collectAccountInfo } from './info/collectAccountInfo';
import { collectEnvInfo } from './info/collectEnvInfo';
import { formatInfoItemsText } from './info/infoItems';
import { DeviceStorageInspector } from './storage/DeviceStorageInspector';
import { DevToolsEntryRow } from './unlock/DevToolsEntryRow';
import { DevToolsUnlockHotspot } from './unlock/DevToolsUnlockHotspot';
import { DevToolsUnlockTitle } from './unlock/DevToolsUnlockTitle';
import { useDevToolsUnlockStore } from './unlock/useDevToolsUnlockStore';
import { collectVersionUpdateInfo } from './versions/collectVersionUpdateInfo';

/** The public interface of the developer tools. */
export class DevTools {
  static readonly storage = DeviceStorageInspector;
  static readonly ApiEnv = ApiEnv;

  static readonly collectEnvInfo = collectEnvInfo;
  static readonly collectVersionUpdateInfo = collectVersionUpdateInfo;
  static readonly collectAccountInfo = collectAccountInfo;
  static readonly formatInfoItemsText = formatInfoItemsText;

  static readonly UnlockTitle = DevToolsUnlockTitle;
  static readonly UnlockHotspot = DevToolsUnlockHotspot;
  static readonly EntryRow = DevToolsEntryRow;

  static get unlocked(): boolean {
    return useDevToolsUnlockStore.getState().unlocked;
  }

  static unlock(): void {
    useDevToolsUnlockStore.getState().unlock();
  }

  static lock(): void {
    useDevToolsUnlockStore.getState().lock();
  }
}
