import { Hono } from 'hono';
import type { EnergyLogEntry } from '@/shared/energy/ledger';
import {
  EnergyLogType,
  EnergyPoolType,
  getEnergyLogCategoryFilter,
} from '@/shared/energy/log-types';
import { EnergyMath } from '@/shared/energy/math';
import { pageByTime } from '../pageByTime';
import { reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import type { BalanceChange } from '../world/energy';

export function energyRoutes(world: World) {
  return new Hono().get('/energy/getLogs', (c) => {
    const { cursor, energy_type, category, log_type } = c.req.query();
    const isEarnings = energy_type === EnergyPoolType.Earnings;
    const lines = world.energy
      .linesOf(requireUser(c, world))
      // Earnings have their own balance and therefore their own list.
      .filter((line) => (line.energy_type === EnergyPoolType.Earnings) === isEarnings)
      .filter((line) =>
        isEarnings ? !log_type || line.type === log_type : isOfCategory(line, category),
      );
    const timeOf = ({ created_at }: EnergyLogEntry) => created_at;
    return reply(c, pageByTime(lines, { timeOf, cursor }));
  });
}

function isOfCategory({ type, amount }: EnergyLogEntry, category: string | undefined): boolean {
  const { types, adminAdjustSign } = getEnergyLogCategoryFilter(category);
  const isAdjustment = type === EnergyLogType.AdminAdjust && Math.sign(amount) === adminAdjustSign;
  return types.includes(type) || isAdjustment;
}

export function energyControl({ energy, users }: World) {
  return (
    new Hono()
      /** Sets a user's total energy, earnings or both. */
      .post('/energy', async (c) => {
        const target = await c.req.json<{ phone: string; energy?: number; earnings?: number }>();
        const { user } = users.getBy('phone', target.phone);
        const change: BalanceChange = {
          earnings: EnergyMath.sub(target.earnings ?? user.earnings, user.earnings),
        };
        if (target.energy !== undefined) {
          change.energy = -user.energy;
          change.energy_pack = EnergyMath.sub(target.energy, user.energy_pack);
        }
        energy.change(user, change, { type: EnergyLogType.AdminAdjust });
        return reply(c);
      })
  );
}
