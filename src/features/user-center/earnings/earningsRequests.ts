import { create } from 'zustand';
import {
  persistEnergySnapshot,
  refreshEnergyFromServer,
  takeOverUser,
} from '@/platform/energy/energyBalances';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { ApiClientError, isSignedOutError } from '@/platform/server/ApiClientError';
import { showFailure } from '@/platform/server/showFailure';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { loadCurrentUser } from '@/platform/user/loadCurrentUser';
import type { EnergyBalances } from '@/shared/energy/math';
import { FN_NOOP } from '@/shared/util/timing';
import { type KnownBalances, resolveKnownBalances } from './earningsRules';

/** Something that takes from the earnings. */
type EarningsRequest = {
  /** Shows no failure itself: without an answer the balances have the last word. */
  send: () => Promise<unknown>;
  balancesBefore: KnownBalances;
  balancesAfter: KnownBalances;
  onDone: () => void;
};

type State = {
  isRunning: boolean;
  /** A request without an answer, while the balances could not be read either. */
  unclear: EarningsRequest | null;
};

const IDLE: State = { isRunning: false, unclear: null };

/** Outlives the page: who leaves it and comes back can't send the same thing twice. */
export const useEarningsRequestStore = create<State>()(() => IDLE);

let session = {};
registerUserScopedReset(() => {
  session = {};
  useEarningsRequestStore.setState(IDLE);
});

/** For a page that opens: the balances as they are, and what has become of an unclear request. */
export function refreshEarnings(): void {
  if (useEarningsRequestStore.getState().unclear) void runEarningsRequest();
  else refreshEnergyFromServer().catch(FN_NOOP); // the server client has shown why
}

export function readKnownBalances(): KnownBalances | null {
  return resolveKnownBalances(useEnergyStore.getState());
}

/** Runs one request at a time; `prepare` throws what the user has to put right first. */
export async function runEarningsRequest(prepare?: () => EarningsRequest): Promise<void> {
  const { isRunning, unclear } = useEarningsRequestStore.getState();
  if (isRunning) return;
  const mine = session;
  useEarningsRequestStore.setState({ isRunning: true });
  try {
    if (unclear && (await isCarriedOut(unclear))) {
      unclear.onDone();
      return;
    }
    if (prepare) await send(prepare());
  } catch (error) {
    showFailure('', error);
  } finally {
    if (mine === session) useEarningsRequestStore.setState({ isRunning: false });
  }
}

async function send(request: EarningsRequest): Promise<void> {
  try {
    await request.send();
  } catch (error) {
    if (isSignedOutError(error)) return;
    if (ApiClientError.isApiClientError(error) && error.isRefusal) {
      await readFreshBalances().catch(FN_NOOP); // the refusal is what counts
      throw error;
    }
    if (!(await isCarriedOut(request).catch(() => false))) throw error;
    request.onDone();
    return;
  }
  persistEnergySnapshot(request.balancesAfter).catch(FN_NOOP); // they show all the same
  request.onDone();
  readFreshBalances().catch(FN_NOOP); // the foreseen balances are right as they stand
}

/** Fails while the balances can't be read; the next request then asks again before it goes out. */
async function isCarriedOut(request: EarningsRequest): Promise<boolean> {
  useEarningsRequestStore.setState({ unclear: request });
  const now = await readFreshBalances();
  useEarningsRequestStore.setState({ unclear: null });
  const { balancesBefore: before, balancesAfter: expected } = request;
  return expected.earnings_status === before.earnings_status
    ? now.earnings < before.earnings
    : now.earnings_status === expected.earnings_status;
}

/** Never shares a call that left before the request did. */
async function readFreshBalances(): Promise<EnergyBalances> {
  return takeOverUser(await loadCurrentUser({ silentError: true }));
}
