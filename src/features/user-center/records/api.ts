import { apiClient } from '@/platform/server/apiClient';
import type { EnergyLogEntry } from '@/shared/energy/ledger';
import type { EnergyPoolType } from '@/shared/energy/log-types';
import type { CursorPage } from '@/ui/list/createCursorPager';

export type EnergyLogsQuery = {
  cursor?: number;
  category?: string;
  energy_type?: EnergyPoolType;
  log_type?: string;
};

export function apiEnergyGetLogs({ params }: { params: EnergyLogsQuery }) {
  return apiClient.get<CursorPage<EnergyLogEntry>>('/energy/getLogs', { params });
}
