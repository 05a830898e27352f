import { findNewEntry } from '@/platform/server/findNewEntry';
import { loadCurrentUser } from '@/platform/user/loadCurrentUser';
import type { InviteClaimResult } from '@/shared/energy/invites';
import { EnergyLogCategory, EnergyLogType } from '@/shared/energy/log-types';
import { readEnergyBalances } from '@/shared/energy/math';
import { apiEnergyGetLogs } from '../records/api';
import { apiPromotionInviteClaim } from './api';

/** Claims an invitation, which each user can do only once. */
export function claimInvitation(invite_code: string): Promise<InviteClaimResult> {
  const params = { category: EnergyLogCategory.Reward };
  return apiPromotionInviteClaim(
    { bodyParams: { invite_code } },
    {
      patience: 'long',
      operationKey: 'claim an invitation',
      ifLost: findNewEntry({
        read: async (options) => (await apiEnergyGetLogs({ params }, options)).items,
        idOf: ({ log_id }) => log_id,
        find: async (entries, options) => {
          const grant = entries.find(({ type }) => type === EnergyLogType.InviteClaim);
          if (!grant) return null;
          const balances = readEnergyBalances(await loadCurrentUser(options));
          return { energy_amount: grant.amount, balances };
        },
      }),
    },
  );
}
