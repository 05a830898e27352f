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
  send: () => Promise<unknown>;
  balancesAfter: KnownBalances;
  onDone: () => void;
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
  try {
    await send();
  } catch (error) {
    // The server may have refused because of other balances than those that show.
    if (!isSignedOutError(error)) void renewEnergy();
    throw error;
  }
  // Unless others, such as those after a check-in, have come meanwhile.
  if (held === readHeld()) persistEnergySnapshot(balancesAfter).catch(FN_NOOP);
  onDone();
  void renewEnergy();
}

/** Commissions come in at any time, so its line tells of a conversion, not the balance. */
export function convertToEnergy(amount: number): Promise<unknown> {
  const params = LEDGERS.earnings.buildQuery(EnergyLogType.EarningsToEnergyPack);
  return apiUserEarningsConvertToEnergyPack(
    { bodyParams: { amount } },
    {
      patience: 'long',
      wish: `convert ${amount}`, // however late the next try comes: it can't be taken back
      ifLost: amongNew({
        read: async (options) => (await apiEnergyGetLogs({ params }, options)).items,
        idOf: ({ log_id }) => log_id,
        // The server books whole cents.
        find: (lines) => lines.find((line) => Math.abs(line.amount + amount) < 0.01),
      }),
    },
  );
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
