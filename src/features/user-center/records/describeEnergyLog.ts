import type { EnergyLogEntry } from '@/shared/energy/ledger';
import { EnergyPoolType, formatEnergyDelta, getEnergyLogLabel } from '@/shared/energy/log-types';
import { UserEarningsMath } from '@/shared/energy/math';
import { trimText } from '@/shared/util/text';

/** Returns the texts of a log entry. The entry's pool determines the number format. */
export function describeEnergyLog(log: EnergyLogEntry) {
  const isEarnings = log.energy_type === EnergyPoolType.Earnings;
  return {
    title: trimText(log.description) || getEnergyLogLabel(log.type) || '',
    badge: trimText(log.pricing_badge),
    workName: trimText(log.agent_nickname),
    usage: trimText(log.usage_summary),
    amount: isEarnings ? UserEarningsMath.formatDelta(log.amount) : formatEnergyDelta(log.amount),
    balance: isEarnings ? UserEarningsMath.format(log.balance_after) : String(log.balance_after),
  };
}
