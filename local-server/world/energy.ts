import { BillingPricing } from '@/shared/energy/billing';
import type { EnergyLogEntry } from '@/shared/energy/ledger';
import { EnergyLogType, EnergyPoolType } from '@/shared/energy/log-types';
import { EnergyMath, readEnergyBalances, UserEarningsMath } from '@/shared/energy/math';
import type { UsageSnapshot } from '@/shared/energy/usage-snapshots';
import { DEFAULT_USER_EARNINGS_CONFIG } from '@/shared/system-config/schemas';
import { Refusal } from '../reply';
import { countFrom } from './countFrom';
import { startClock } from './startClock';
import type { ServerUser } from './users';
import { isVisibleTo, type Work } from './works';

export type BalanceChange = Partial<Record<EnergyPoolType, number>>;

/** What a line of the ledger tells beside its figures. */
export type Cause = Pick<
  EnergyLogEntry,
  'type' | 'description' | 'usage_summary' | 'pricing_badge' | 'agent_nickname'
>;

/** What somebody pays for. */
export type Use = {
  type: EnergyLogType;
  description?: string;
  usage?: UsageSnapshot;
  /** The part of the price that is left to pay. */
  discount?: number;
  /** Its creator gets a share. */
  work?: Work;
};

const COMMISSION = DEFAULT_USER_EARNINGS_CONFIG.creator_commission;
/** Of these uses the creator gets a share. */
const SHARED_USES: readonly EnergyLogType[] = COMMISSION.enabled
  ? COMMISSION.eligible_products
  : [];
/** What the models themselves cost, as a part of what people pay. */
const COST_RATIO = 0.4;

export class Energy {
  private readonly linesByUser = new Map<string, EnergyLogEntry[]>();
  private readonly nextId = countFrom(1);
  private readonly tick = startClock();

  /** Every change of anybody's balance goes through here, so that their lines add up to it. */
  change(user: ServerUser, change: BalanceChange, cause: Cause, now = this.tick): void {
    for (const pool of Object.values(EnergyPoolType)) {
      const { round } = pool === EnergyPoolType.Earnings ? UserEarningsMath : EnergyMath;
      const amount = round(change[pool] ?? 0);
      if (amount === 0) continue;
      user[pool] = round(EnergyMath.add(user[pool], amount));
      this.linesOf(user).push({
        ...cause,
        log_id: String(this.nextId()),
        energy_type: pool,
        amount,
        balance_after: user[pool],
        created_at: now(),
      });
    }
  }

  /** In the order in which they were booked. */
  linesOf({ user_id }: ServerUser): EnergyLogEntry[] {
    const lines = this.linesByUser.get(user_id) ?? [];
    this.linesByUser.set(user_id, lines);
    return lines;
  }

  has(user: ServerUser): boolean {
    return EnergyMath.gtZero(readEnergyBalances(user).energy_total);
  }

  /** The permanent pool pays what the other one lacks; nobody gets into debt. */
  spend(user: ServerUser, amount: number, use: Use): void {
    const spent = EnergyMath.min(user.energy, amount);
    const rest = EnergyMath.min(user.energy_pack, EnergyMath.sub(amount, spent));
    this.change(user, { energy: -spent, energy_pack: -rest }, describeUse(use));
    if (SHARED_USES.includes(use.type)) {
      this.payCreator(user, EnergyMath.add(spent, rest), use.work);
    }
  }

  /** For what has a price: who can't pay all of it pays nothing. */
  pay(user: ServerUser, amount: number, refusal: string, use: Use): void {
    if (EnergyMath.sub(readEnergyBalances(user).energy_total, amount) < 0) {
      throw new Refusal(refusal);
    }
    this.spend(user, amount, use);
  }

  /** For what somebody asks for: who has nothing left is refused. */
  charge(user: ServerUser, amount: number, use: Use): void {
    if (!this.has(user)) throw new Refusal('能量不足，签到可以领取能量');
    this.spend(user, amount, use);
  }

  /** Creators earn from what others pay for their public works. */
  private payCreator(user: ServerUser, paid: number, work: Work | undefined): void {
    if (!work?.creator || work.creator === user || !isVisibleTo(work, undefined)) return;
    const earnings = UserEarningsMath.computeCommission({
      pay_sell_energy: paid,
      cost_energy: paid * COST_RATIO,
      ...COMMISSION,
    });
    const agent_nickname = work.draft.userFields.nickname;
    this.change(
      work.creator,
      { earnings },
      { type: EnergyLogType.CreatorCommission, agent_nickname },
    );
  }
}

function describeUse({ type, description, usage, discount, work }: Use): Cause {
  return {
    type,
    description,
    usage_summary: BillingPricing.formatEnergyLogUsageSummary({ usage }),
    pricing_badge: BillingPricing.formatEnergyLogPricingBadge({ discount_coefficient: discount }),
    agent_nickname: work?.draft.userFields.nickname,
  };
}
