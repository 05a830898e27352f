import { EnergyMath, readEnergyBalances } from '@/shared/energy/math';
import type { ServerUser } from './users';

export function hasEnergy(user: ServerUser): boolean {
  return EnergyMath.gtZero(readEnergyBalances(user).energy_total);
}

/** The permanent pool pays what the other one lacks; nobody gets into debt. */
export function spendEnergy(user: ServerUser, amount: number): void {
  const spent = EnergyMath.min(user.energy, amount);
  const rest = EnergyMath.sub(amount, spent);
  user.energy = EnergyMath.sub(user.energy, spent);
  user.energy_pack = EnergyMath.max(0, EnergyMath.sub(user.energy_pack, rest));
}
