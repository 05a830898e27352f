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
import { isVisibleTo, newestVersionFor, type Work } from './works';

export type BalanceChange = Partial<Record<EnergyPoolType, number>>;

/** The reason for a balance change, as shown in its ledger entry. */
export type Cause = Pick<
  EnergyLogEntry,
  'type' | 'description' | 'usage_summary' | 'pricing_badge' | 'agent_nickname'
>;

/** Something that a user pays for with energy. */
export type Use = {
  type: EnergyLogType;
  description?: string;
  usage?: UsageSnapshot;
  /** The fraction of the price that the user pays, such as 0.8 for 20% off. */
  discountFactor?: number;
  /** The work that the user pays to use. Its creator may get a share of the energy. */
  work?: Work;
};

const COMMISSION = DEFAULT_USER_EARNINGS_CONFIG.creator_commission;
/** The kinds of use that earn the work's creator a share of the energy. */
const SHARED_USES: readonly EnergyLogType[] = COMMISSION.enabled
  ? COMMISSION.eligible_products
  : [];
/** The cost of the AI models as a fraction of the price. */
const COST_RATIO = 0.4;

export class Energy {
  private readonly linesByUser = new Map<string, EnergyLogEntry[]>();
  private readonly nextId = countFrom(1);
  private readonly tick = startClock();

  /** All balance changes go through this method, so that the ledger always matches the balance. */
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

  /** Returns the user's ledger entries in the order in which they were added. */
  linesOf({ user_id }: ServerUser): EnergyLogEntry[] {
    const lines = this.linesByUser.get(user_id) ?? [];
    this.linesByUser.set(user_id, lines);
    return lines;
  }

  hasEnergy(user: ServerUser): boolean {
    return EnergyMath.gtZero(readEnergyBalances(user).energy_total);
  }

  /** Charges `energy` first, then `energy_pack`. If both run out, the rest is waived. */
  spend(user: ServerUser, amount: number, use: Use): void {
    const fromEnergy = EnergyMath.min(user.energy, amount);
    const fromEnergyPack = EnergyMath.min(user.energy_pack, EnergyMath.sub(amount, fromEnergy));
    const cause = describeUse(user, use);
    this.change(user, { energy: -fromEnergy, energy_pack: -fromEnergyPack }, cause);
    if (SHARED_USES.includes(use.type)) {
      this.payCreator(user, EnergyMath.add(fromEnergy, fromEnergyPack), use.work);
    }
  }

  /** Charges a fixed price. Refuses, without charging anything, if the user can't pay all of it. */
  pay(user: ServerUser, amount: number, refusal: string, use: Use): void {
    if (EnergyMath.sub(readEnergyBalances(user).energy_total, amount) < 0) {
      throw new Refusal(refusal);
    }
    this.spend(user, amount, use);
  }

  /** Charges the amount, or less if the user can't pay it all. Refuses if no energy is left. */
  charge(user: ServerUser, amount: number, use: Use): void {
    if (!this.hasEnergy(user)) throw new Refusal('能量不足，签到可以领取能量');
    this.spend(user, amount, use);
  }

  /** Pays the creator of a public work a share of the energy that another user has spent on it. */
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

function describeUse({ user_id }: ServerUser, use: Use): Cause {
  const { type, description, usage, discountFactor, work } = use;
  return {
    type,
    description,
    usage_summary: BillingPricing.formatEnergyLogUsageSummary({ usage }),
    pricing_badge: BillingPricing.formatEnergyLogPricingBadge({
      discount_coefficient: discountFactor,
    }),
    agent_nickname: work && newestVersionFor(work, user_id).draft.userFields.nickname,
  };
}
