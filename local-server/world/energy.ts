import { EnergyMath, readEnergyBalances } from '@/shared/energy/math';
import { Refusal } from '../reply';
import type { ServerUser } from './users';

type BalanceChange = Partial<Record<'energy' | 'energy_pack' | 'earnings', number>>;

export class Energy {
  /** Every change of anybody's balance goes through here. */
  change(user: ServerUser, { energy = 0, energy_pack = 0, earnings = 0 }: BalanceChange): void {
    user.energy = EnergyMath.add(user.energy, energy);
    user.energy_pack = EnergyMath.add(user.energy_pack, energy_pack);
    user.earnings = EnergyMath.add(user.earnings, earnings);
  }

  has(user: ServerUser): boolean {
    return EnergyMath.gtZero(readEnergyBalances(user).energy_total);
  }

  /** The permanent pool pays what the other one lacks; nobody gets into debt. */
  spend(user: ServerUser, amount: number): void {
    const spent = EnergyMath.min(user.energy, amount);
    const rest = EnergyMath.min(user.energy_pack, EnergyMath.sub(amount, spent));
    this.change(user, { energy: -spent, energy_pack: -rest });
  }

  /** For what has a price: who can't pay all of it pays nothing. */
  pay(user: ServerUser, amount: number, refusal: string): void {
    if (EnergyMath.sub(readEnergyBalances(user).energy_total, amount) < 0) {
      throw new Refusal(refusal);
    }
    this.spend(user, amount);
  }

  /** For what somebody asks for: who has nothing left is refused. */
  charge(user: ServerUser, amount: number): void {
    if (!this.has(user)) throw new Refusal('能量不足，签到可以领取能量');
    this.spend(user, amount);
  }
}
