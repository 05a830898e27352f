import { useState } from 'react';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiEnergyGetLogs } from './api';
import { ALL_RECORDS, type EnergyRecordsScene, LEDGERS } from './ledgers';

export function useEnergyRecords(scene: EnergyRecordsScene) {
  const [tab, setTab] = useState(ALL_RECORDS);
  const pagination = useCursorPagination({
    loadData: (cursor: number | undefined, filter?: string) =>
      apiEnergyGetLogs({ params: { cursor, ...LEDGERS[scene].buildQuery(filter) } }),
    errorMessagePrefix: '加载记录失败',
  });

  const load = (key: string) => pagination.refresh(key === ALL_RECORDS ? undefined : key);
  const selectTab = (key: string) => {
    if (key === tab) return;
    setTab(key);
    load(key);
  };
  return { tab, selectTab, pagination: { ...pagination, refresh: () => load(tab) } };
}
