import { UserAuthService } from '@/platform/session/UserAuthService';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { loadCurrentUser } from '@/platform/user/loadCurrentUser';
import type { CurrentUser } from '@/shared/account/session';
import { type EnergyBalances, readEnergyBalances } from '@/shared/energy/math';
import { FN_NOOP } from '@/shared/util/timing';
import { useEnergyStore } from './useEnergyStore';

let runningRefresh: Promise<EnergyBalances | null> | null = null;
registerUserScopedReset(() => {
  runningRefresh = null;
});

/**
 * Shows the balances without saving them in the session. They are replaced as soon as the session's
 * user record changes.
 */
export function applyEnergySnapshot(balances: EnergyBalances | null | undefined): void {
  if (balances) useEnergyStore.getState().setBalances(balances);
}

/** Shows the balances and also saves them in the session. */
export async function persistEnergySnapshot(balances: EnergyBalances): Promise<void> {
  applyEnergySnapshot(balances);
  const { energy, energy_pack, earnings, earnings_status } = balances;
  await UserAuthService.syncFromUser({ energy, energy_pack, earnings, earnings_status });
}

/**
 * Sends a request and shows the balances from its response. If the shown balances have changed in
 * the meantime, reloads them instead.
 */
export async function applyBalancesFrom<Result extends { balances?: EnergyBalances } | null>(
  send: () => Promise<Result>,
): Promise<Result> {
  const stateBefore = useEnergyStore.getState();
  const response = await send();
  if (!response?.balances) return response;
  if (stateBefore !== useEnergyStore.getState()) void reloadBalances();
  else persistEnergySnapshot(response.balances).catch(console.error);
  return response;
}

/** Updates the session and the balances with a newer record of the signed-in user. */
export async function applyUserRecord(user: CurrentUser): Promise<EnergyBalances> {
  const stored = UserAuthService.syncFromUser(user);
  const balances = readEnergyBalances(user);
  applyEnergySnapshot(balances);
  await stored;
  return balances;
}

/** Reloads the balances, even if another request is in progress. Errors leave them unchanged. */
export async function reloadBalances(): Promise<void> {
  await loadCurrentUser({ silentError: true }).then(applyUserRecord).catch(FN_NOOP);
}

/** Loads the balances. Concurrent callers share one request. */
export function refreshEnergyFromServer(): Promise<EnergyBalances | null> {
  runningRefresh ??= readFreshBalances().finally(() => {
    runningRefresh = null;
  });
  return runningRefresh;
}

async function readFreshBalances(): Promise<EnergyBalances | null> {
  if (!useGlobalAuthStore.getState().authData?.user) return null;
  const user: CurrentUser | null = await loadCurrentUser();
  return user && applyUserRecord(user);
}
