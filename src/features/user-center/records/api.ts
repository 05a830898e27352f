import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { EnergyLogEntry } from '@/shared/energy/ledger';
import type { EnergyPoolType } from '@/shared/energy/log-types';
import type { CursorPage } from '@/ui/list/createCursorPager';

/** The energy log and the earnings log have different filters. */
export type EnergyLogsQuery = { cursor?: number } & (
  | { category?: string }
  | { energy_type: typeof EnergyPoolType.Earnings; log_type?: string }
);

export function apiEnergyGetLogs(
  { params }: { params: EnergyLogsQuery },
  options?: ApiCallOptions,
) {
  return apiClient.get<CursorPage<EnergyLogEntry>>('/energy/getLogs', { ...options, params });
}
