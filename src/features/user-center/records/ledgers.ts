import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { EnergyLogCategory, EnergyLogType, EnergyPoolType } from '@/shared/energy/log-types';
import type { ValueOf } from '@/shared/util/types';
import type { EnergyLogsQuery } from './api';

export const EnergyRecordsScene = { Energy: 'energy', Earnings: 'earnings' } as const;
export type EnergyRecordsScene = ValueOf<typeof EnergyRecordsScene>;

type RecordTab = { key: string; label: string; hidden?: boolean };

/** The tab without a filter. */
export const ALL_RECORDS = 'all';

export const ENERGY_RECORD_TABS: readonly RecordTab[] = [
  { key: ALL_RECORDS, label: '全部' },
  {
    key: EnergyLogCategory.Consume,
    label: '消费',
    hidden: UNSUPPORT_FEATURES.ENERGY_RECORDS.CONSUME,
  },
  { key: EnergyLogCategory.Reward, label: '奖励' },
];
export const ENERGY_RECORD_VISIBLE_TABS = ENERGY_RECORD_TABS.filter(({ hidden }) => !hidden);

export const EARNINGS_RECORD_TABS: readonly RecordTab[] = [
  { key: ALL_RECORDS, label: '全部' },
  { key: EnergyLogType.CreatorCommission, label: '创作收益' },
  { key: EnergyLogType.EarningsToEnergyPack, label: '换能量' },
  { key: EnergyLogType.EarningsWithdraw, label: '提现' },
];

type Ledger = {
  title: string;
  trackName: string;
  tabs: readonly RecordTab[];
  buildQuery: (filter: string | undefined) => EnergyLogsQuery;
};

export const LEDGERS: Record<EnergyRecordsScene, Ledger> = {
  energy: {
    title: '交易记录',
    trackName: '能量记录',
    tabs: ENERGY_RECORD_VISIBLE_TABS,
    buildQuery: (category) => ({ category }),
  },
  earnings: {
    title: '收益记录',
    trackName: '收益记录',
    tabs: EARNINGS_RECORD_TABS,
    buildQuery: (log_type) => ({ energy_type: EnergyPoolType.Earnings, log_type }),
  },
};

export function resolveRecordsScene(pool: unknown): EnergyRecordsScene {
  return pool === EnergyPoolType.Earnings ? EnergyRecordsScene.Earnings : EnergyRecordsScene.Energy;
}
