import { UserAuthService } from '@/platform/session/UserAuthService';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { loadCurrentUser } from '@/platform/user/loadCurrentUser';
import type { CurrentUser } from '@/shared/account/session';
import { type EnergyBalances, readEnergyBalances } from '@/shared/energy/math';
import { FN_NOOP } from '@/shared/util/timing';
import { useEnergyStore } from './useEnergyStore';

let refreshing: Promise<EnergyBalances | null> | null = null;
registerUserScopedReset(() => {
  refreshing = null;
});

/** For balances that came with another answer: they show until the session's user changes. */
export function applyEnergySnapshot(balances: EnergyBalances | null | undefined): void {
  if (balances) useEnergyStore.getState().setBalances(balances);
}

/** Also puts the balances into the session, so that they last. */
export async function persistEnergySnapshot(balances: EnergyBalances): Promise<void> {
  applyEnergySnapshot(balances);
  const { energy, energy_pack, earnings, earnings_status } = balances;
  await UserAuthService.syncFromUser({ energy, energy_pack, earnings, earnings_status });
}

/**
 * For a request whose answer brings the balances after it. On its way newer ones may have come;
 * then they are read again.
 */
export async function takeBalancesOf<Answer extends { balances?: EnergyBalances } | null>(
  send: () => Promise<Answer>,
): Promise<Answer> {
  const held = useEnergyStore.getState();
  const answer = await send();
  if (!answer?.balances) return answer;
  if (held !== useEnergyStore.getState()) void renewEnergy();
  else persistEnergySnapshot(answer.balances).catch(console.error);
  return answer;
}

/** Shows what a newer record of the signed-in user says. */
export async function takeOverUser(user: CurrentUser): Promise<EnergyBalances> {
  const stored = UserAuthService.syncFromUser(user);
  const balances = readEnergyBalances(user);
  applyEnergySnapshot(balances);
  await stored;
  return balances;
}

/** Asks anew, whatever is on its way already. What is known stays when no answer comes. */
export async function renewEnergy(): Promise<void> {
  await loadCurrentUser({ silentError: true }).then(takeOverUser).catch(FN_NOOP);
}

/** Callers that ask while an answer is on its way share it. */
export function refreshEnergyFromServer(): Promise<EnergyBalances | null> {
  refreshing ??= readFreshBalances().finally(() => {
    refreshing = null;
  });
  return refreshing;
}

async function readFreshBalances(): Promise<EnergyBalances | null> {
  if (!useGlobalAuthStore.getState().authData?.user) return null;
  const user: CurrentUser | null = await loadCurrentUser();
  return user && takeOverUser(user);
}
