import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { CurrentUser } from '@/shared/account/session';
import {
  applyBalancesFrom,
  applyEnergySnapshot,
  persistEnergySnapshot,
  refreshEnergyFromServer,
} from './energyBalances';
import { useEnergyStore } from './useEnergyStore';

const UNKNOWN = {
  energy: -1,
  energy_pack: -1,
  energy_total: -1,
  earnings: -1,
  earnings_status: null,
};

const balances = () => useEnergyStore.getState();
const signIn = (user: Partial<CurrentUser>) =>
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1, ...user } });

beforeEach(() => useGlobalAuthStore.getState().setAuth(null));

test('updates the balances when the session changes', () => {
  expect(balances()).toMatchObject(UNKNOWN);
  balances().addEnergyTotal(5);
  expect(balances()).toMatchObject(UNKNOWN);

  signIn({ energy: 0.1, energy_pack: 0.2, earnings: 3, earnings_status: 'withdraw_frozen' });
  expect(balances()).toMatchObject({ energy_total: 0.3, earnings_status: 'withdraw_frozen' });
  signIn({ user_id: 2, energy: 1 });
  expect(balances()).toMatchObject({ energy_total: 1, earnings_status: null });
  useGlobalAuthStore.getState().setAuth(null);
  expect(balances()).toMatchObject(UNKNOWN);
});

test('shows an overdraft as zero, not as unknown', () => {
  signIn({ energy: -8, energy_pack: 7 });
  expect(balances().energy_total).toBe(0);
  balances().addEnergyTotal(2);
  balances().subtractEnergyTotal(9);
  expect(balances().energy_total).toBe(0);
});

test('a session change discards shown balances unless they were saved in the session', async () => {
  const snapshot = { energy: 5, energy_pack: 0, energy_total: 5, earnings: 0 };
  signIn({ energy: 9 });
  applyEnergySnapshot(snapshot);
  expect(balances().energy_total).toBe(5);
  signIn({ energy: 9, nickname: '新' });
  expect(balances().energy_total).toBe(9);

  await persistEnergySnapshot(snapshot);
  expect(useGlobalAuthStore.getState().authData?.user).toMatchObject({ energy: 5, nickname: '新' });
});

test('shares one refresh between callers and discards a response for a previous user', async () => {
  const requests = fakeServer(() => ({ data: { user_id: 1, energy: 42 } }));
  expect(await refreshEnergyFromServer()).toBeNull();
  expect(requests).toHaveLength(0);

  signIn({});
  const [first, second] = await Promise.all([refreshEnergyFromServer(), refreshEnergyFromServer()]);
  expect(first).toMatchObject({ energy_total: 42 });
  expect(second).toBe(first);
  expect(requests).toHaveLength(1);

  const late = refreshEnergyFromServer();
  signIn({ user_id: 2, energy: 1 });
  await expect(late).rejects.toMatchObject({ signedOut: true });
  expect(balances().energy_total).toBe(1);
});

test('uses the balances of a slow response only if no newer ones have arrived', async () => {
  fakeServer(() => ({ data: { user_id: 1, energy: 50 } }));
  const response = { balances: { energy: 30, energy_pack: 0, energy_total: 30, earnings: 0 } };
  signIn({ energy: 0 });
  await applyBalancesFrom(async () => response);
  expect(balances().energy_total).toBe(30);
  await applyBalancesFrom(async () => {
    await refreshEnergyFromServer();
    return response;
  });
  expect(balances().energy_total).toBe(50);
});
