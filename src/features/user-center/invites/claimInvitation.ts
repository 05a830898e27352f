import { amongNew } from '@/platform/server/amongNew';
import { loadCurrentUser } from '@/platform/user/loadCurrentUser';
import type { InviteClaimResult } from '@/shared/energy/invites';
import { EnergyLogType } from '@/shared/energy/log-types';
import { readEnergyBalances } from '@/shared/energy/math';
import { apiEnergyGetLogs } from '../records/api';
import { apiPromotionInviteClaim } from './api';

/** Everybody claims once, whatever the code. A failure has been shown. */
export function claimInvitation(invite_code: string): Promise<InviteClaimResult> {
  const params = { log_type: EnergyLogType.InviteClaim };
  return apiPromotionInviteClaim(
    { bodyParams: { invite_code } },
    {
      patience: 'long',
      wish: 'claim an invitation',
      ifLost: amongNew({
        read: async (options) => (await apiEnergyGetLogs({ params }, options)).items,
        idOf: ({ log_id }) => log_id,
        find: async ([grant], options) =>
          grant && {
            energy_amount: grant.amount,
            balances: readEnergyBalances(await loadCurrentUser(options)),
          },
      }),
    },
  );
}
