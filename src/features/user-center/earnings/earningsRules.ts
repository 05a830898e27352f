import { UserEarningsStatus } from '@/shared/energy/earnings';
import { type EnergyBalances, EnergyMath, UserEarningsMath } from '@/shared/energy/math';

export type KnownBalances = Required<EnergyBalances>;

type StoredBalances = Omit<EnergyBalances, 'earnings_status'> & {
  earnings_status: UserEarningsStatus | null;
};

/** Returns null until the balances have loaded. */
export function resolveKnownBalances(balances: StoredBalances): KnownBalances | null {
  const { earnings, earnings_status } = balances;
  return earnings > -1 && earnings_status ? { ...balances, earnings_status } : null;
}

export function assertConvertible(
  amount: number,
  balances: KnownBalances | null,
): asserts balances is KnownBalances {
  if (!balances) throw new Error('收益余额加载中，请稍后重试');
  if (!Number.isFinite(amount) || amount <= 0) throw new Error('请输入有效数量');
  if (amount > balances.earnings) throw new Error('收益余额不足');
}

export function assertWithdrawable(
  amount: number,
  balances: KnownBalances | null,
  minAmount: number | undefined,
): asserts balances is KnownBalances {
  if (!balances || minAmount == null) throw new Error('配置加载中，请稍后重试');
  if (balances.earnings_status !== UserEarningsStatus.Normal) {
    throw new Error('已有进行中的提现，请等待处理完成');
  }
  if (!Number.isInteger(amount) || amount <= 0) throw new Error('请输入正整数金额');
  if (amount < minAmount) throw new Error(`单笔提现至少 ${minAmount} 能量`);
  if (amount > balances.earnings) throw new Error('收益余额不足');
}

export function convertBalances(balances: KnownBalances, amount: number): KnownBalances {
  return {
    ...balances,
    earnings: UserEarningsMath.round(EnergyMath.sub(balances.earnings, amount)),
    energy_pack: EnergyMath.add(balances.energy_pack, amount),
    energy_total: EnergyMath.add(balances.energy_total, amount),
  };
}

/** Returns null if the fee is unknown or leaves nothing to pay out. */
export function formatWithdrawRateHint(feeRatio: number | null | undefined): string | null {
  if (feeRatio == null || !(feeRatio < 1)) return null;
  return UserEarningsMath.formatWithdrawToCnyRateHint({ fee_ratio: feeRatio });
}
