import { create } from 'zustand';
import { persistEnergySnapshot, renewEnergy } from '@/platform/energy/energyBalances';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { amongNew } from '@/platform/server/amongNew';
import { showFailure } from '@/platform/server/showFailure';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { loadCurrentUser } from '@/platform/user/loadCurrentUser';
import { type EarningsWithdrawRequest, UserEarningsStatus } from '@/shared/energy/earnings';
import { EnergyLogType } from '@/shared/energy/log-types';
import { FN_NOOP } from '@/shared/util/timing';
import { apiEnergyGetLogs } from '../records/api';
import { LEDGERS } from '../records/ledgers';
import { apiUserEarningsApplyWithdraw, apiUserEarningsConvertToEnergyPack } from './api';
import { type KnownBalances, resolveKnownBalances } from './earningsRules';

/** Something that takes from the earnings. */
type EarningsRequest = {
  /** Gives false when nothing was sent, because an earlier press turns out to be carried out. */
  send: () => Promise<unknown>;
  balancesAfter: KnownBalances;
  onDone: (isSent: boolean) => void;
};

const IDLE = { isRunning: false };

/** Outlives the page: who leaves it and comes back can't send the same thing twice. */
export const useEarningsRequestStore = create<typeof IDLE>()(() => IDLE);

let session = {};
registerUserScopedReset(() => {
  session = {};
  useEarningsRequestStore.setState(IDLE);
});

export function readKnownBalances(): KnownBalances | null {
  return resolveKnownBalances(useEnergyStore.getState());
}

/** Runs one request at a time; `prepare` throws what the user has to put right first. */
export async function runEarningsRequest(prepare: () => EarningsRequest): Promise<void> {
  if (useEarningsRequestStore.getState().isRunning) return;
  const mine = session;
  useEarningsRequestStore.setState({ isRunning: true });
  try {
    await carryOut(prepare());
  } catch (error) {
    showFailure(error);
  } finally {
    if (mine === session) useEarningsRequestStore.setState({ isRunning: false });
  }
}

async function carryOut({ send, balancesAfter, onDone }: EarningsRequest): Promise<void> {
  const readHeld = () => JSON.stringify(readKnownBalances());
  const held = readHeld();
  let isSent: boolean;
  try {
    isSent = (await send()) !== false;
  } catch (error) {
    // The server may have refused because of other balances than those that show.
    if (!isSignedOutError(error)) void renewEnergy();
    throw error;
  }
  // Unless others, such as those after a check-in, have come meanwhile.
  if (isSent && held === readHeld()) persistEnergySnapshot(balancesAfter).catch(FN_NOOP);
  onDone(isSent);
  void renewEnergy();
}

/**
 * Commissions come in at any time, so its line tells of a conversion, not the balance. Gives false when
 * only an earlier press was carried out: who has seen that in the balance wants another conversion by now.
 */
export async function convertToEnergy(amount: number): Promise<boolean> {
  const params = LEDGERS.earnings.buildQuery(EnergyLogType.EarningsToEnergyPack);
  let reads = 0;
  let isSent = true;
  await apiUserEarningsConvertToEnergyPack(
    { bodyParams: { amount } },
    {
      patience: 'long',
      wish: `convert ${amount}`, // however late the next try comes: it can't be taken back
      ifLost: amongNew({
        read: async (options) => {
          const { items } = await apiEnergyGetLogs({ params }, options);
          reads += 1;
          return items;
        },
        idOf: ({ log_id }) => log_id,
        find: (lines) => {
          // The server books whole cents.
          const line = lines.find((one) => Math.abs(one.amount + amount) < 0.01);
          // Nothing has been sent before the first read.
          if (line && reads === 1) isSent = false;
          return line;
        },
      }),
    },
  );
  return isSent;
}

/** It shows as frozen earnings. */
export function applyForWithdrawal(bodyParams: EarningsWithdrawRequest): Promise<unknown> {
  return apiUserEarningsApplyWithdraw(
    { bodyParams },
    {
      patience: 'long',
      ifLost: async (options) => {
        const { earnings_status } = await loadCurrentUser(options);
        return earnings_status === UserEarningsStatus.WithdrawFrozen;
      },
    },
  );
}
