import { create } from 'zustand';
import { persistEnergySnapshot, reloadBalances } from '@/platform/energy/energyBalances';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { findNewEntry } from '@/platform/server/findNewEntry';
import type { ReadOptions } from '@/platform/server/readOptions';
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

/** A conversion or a withdrawal of earnings. */
type EarningsRequest = {
  /** Returns false if nothing was sent because an earlier attempt had already succeeded. */
  send: () => Promise<unknown>;
  balancesAfter: KnownBalances;
  onDone: (isSent: boolean) => void;
};

const IDLE = { isRunning: false };

/** Whether a request is running, even after its page has closed. Prevents a second request. */
export const useEarningsRequestStore = create<typeof IDLE>()(() => IDLE);

let session = {};
registerUserScopedReset(() => {
  session = {};
  useEarningsRequestStore.setState(IDLE);
});

export function readKnownBalances(): KnownBalances | null {
  return resolveKnownBalances(useEnergyStore.getState());
}

/**
 * Does nothing while another request is running. If the input is invalid, `prepare` throws the
 * message to show.
 */
export async function runEarningsRequest(prepare: () => EarningsRequest): Promise<void> {
  if (useEarningsRequestStore.getState().isRunning) return;
  const sessionAtStart = session;
  useEarningsRequestStore.setState({ isRunning: true });
  try {
    await sendRequest(prepare());
  } catch (error) {
    showFailure(error);
  } finally {
    if (sessionAtStart === session) useEarningsRequestStore.setState({ isRunning: false });
  }
}

async function sendRequest({ send, balancesAfter, onDone }: EarningsRequest): Promise<void> {
  const serializeBalances = () => JSON.stringify(readKnownBalances());
  const balancesBefore = serializeBalances();
  let isSent: boolean;
  try {
    isSent = (await send()) !== false;
  } catch (error) {
    // The server may have rejected the request because the displayed balances are out of date.
    if (!isSignedOutError(error)) void reloadBalances();
    throw error;
  }
  // Shows the balances that the request should lead to, unless newer ones have arrived since.
  if (isSent && balancesBefore === serializeBalances()) {
    persistEnergySnapshot(balancesAfter).catch(FN_NOOP);
  }
  onDone(isSent);
  void reloadBalances();
}

/**
 * Converts earnings to energy. After a lost response, looks for the conversion in the earnings log,
 * because the balance also changes with commissions. Returns false if an earlier attempt had
 * already succeeded, so that nothing was sent.
 */
export async function convertToEnergy(amount: number): Promise<boolean> {
  const params = LEDGERS.earnings.buildQuery(EnergyLogType.EarningsToEnergyPack);
  let reads = 0;
  let isSent = true;
  await apiUserEarningsConvertToEnergyPack(
    { bodyParams: { amount } },
    {
      patience: 'long',
      operationKey: `convert ${amount}`, // a retry, even hours later, must not convert twice
      ifLost: findNewEntry({
        read: async (options) => {
          const { items } = await apiEnergyGetLogs({ params }, options);
          reads += 1;
          return items;
        },
        idOf: ({ log_id }) => log_id,
        find: (entries) => {
          // The server rounds the amount to two decimals.
          const entry = entries.find((log) => Math.abs(log.amount + amount) < 0.01);
          // The first read precedes the request, so its match belongs to an earlier attempt.
          if (entry && reads === 1) isSent = false;
          return entry;
        },
      }),
    },
  );
  return isSent;
}

/** Applies for a withdrawal. After a lost response, newly frozen earnings prove that it arrived. */
export function applyForWithdrawal(bodyParams: EarningsWithdrawRequest): Promise<unknown> {
  const isFrozen = async (options: ReadOptions) => {
    const { earnings_status } = await loadCurrentUser(options);
    return earnings_status === UserEarningsStatus.WithdrawFrozen;
  };
  return apiUserEarningsApplyWithdraw(
    { bodyParams },
    {
      patience: 'long',
      ifLost: {
        before: isFrozen,
        check: async (options, wasFrozen: boolean) => !wasFrozen && isFrozen(options),
      },
    },
  );
}
