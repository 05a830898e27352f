import { VersionCheckService } from '@/features/updates/VersionCheckService';
import type { DevToolsInfoItem } from '../info/infoItems';
import { formatVersionCheckDebugItems } from './formatVersionCheckDebugItems';

export async function collectVersionUpdateInfo(): Promise<DevToolsInfoItem[]> {
  return formatVersionCheckDebugItems(await VersionCheckService.readDebugState());
}
