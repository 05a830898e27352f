import type { EnergyLogEntry } from '@/shared/energy/ledger';
import { describeEnergyLog } from './describeEnergyLog';

const LOG: EnergyLogEntry = {
  log_id: 1,
  type: 'daily_check_in',
  energy_type: 'energy',
  amount: 0,
  balance_after: 0.1234567,
  created_at: 0,
};

test.each<[Partial<EnergyLogEntry>, Partial<ReturnType<typeof describeEnergyLog>>]>([
  [{ description: '  ' }, { title: '每日签到', amount: '0', balance: '0.1234567' }],
  [
    { description: ' 补发 ', amount: 2.5 },
    { title: '补发', amount: '+2.5' },
  ],
  [
    { energy_type: 'earnings', amount: 12.5, balance_after: 20 },
    { amount: '+12.50', balance: '20.00' },
  ],
  [{ energy_type: 'earnings' }, { amount: '0.00' }],
  [{ type: 'from_a_newer_server' as EnergyLogEntry['type'] }, { title: '' }],
])('describes the entry %j as %j', (changes, texts) => {
  expect(describeEnergyLog({ ...LOG, ...changes })).toMatchObject(texts);
});
