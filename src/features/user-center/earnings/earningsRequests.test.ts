import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { connectNotice } from '@/platform/notice';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { UserEarningsStatus } from '@/shared/energy/earnings';
import { message } from '@/ui/overlays/toast/message';
import {
  applyForWithdrawal,
  convertToEnergy,
  readKnownBalances,
  runEarningsRequest,
} from './earningsRequests';
import { assertConvertible, convertBalances } from './earningsRules';

type FakeResponse = ReturnType<Parameters<typeof fakeServer>[0]>;

const LOST = { status: 500 };
const REFUSAL = { success: false, error: '收益余额不足' };

const onDone = jest.fn();
const showError = jest.fn();
let user: { user_id: number; earnings: number; earnings_status: UserEarningsStatus };
let logEntries: { log_id: number; amount: number }[];
/** Processes a conversion or withdrawal on the fake server and returns the response. */
let processRequest: () => FakeResponse;
let canReadUser: boolean;
let canReadLog: boolean;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  connectNotice({ ...message, error: showError });
  user = { user_id: 1, earnings: 100, earnings_status: 'normal' };
  logEntries = [{ log_id: 1, amount: -30 }];
  canReadUser = true;
  canReadLog = true;
  signIn();
  fakeServer(({ url }) => {
    if (url === '/energy/getLogs') return canReadLog ? { data: { items: [...logEntries] } } : LOST;
    if (url === '/users/getMe') return canReadUser ? { data: { ...user } } : LOST;
    return processRequest();
  });
});

const signIn = () =>
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { energy_pack: 0, ...user } });
const recordConversion = (amount: number) => {
  user = { ...user, earnings: user.earnings - amount };
  logEntries = [{ log_id: logEntries.length + 1, amount: -amount }, ...logEntries];
};

const run = async (send: () => Promise<unknown>, amount = 30) => {
  const running = runEarningsRequest(() => {
    const balances = readKnownBalances();
    assertConvertible(amount, balances);
    return { send, balancesAfter: convertBalances(balances, amount), onDone };
  });
  await jest.advanceTimersByTimeAsync(60_000);
  await running;
};
const convert = (amount: number) => run(() => convertToEnergy(amount), amount);

test('updates the balances after a success even if they cannot be reloaded', async () => {
  processRequest = () => ({});
  canReadUser = false;
  await convert(30);
  expect(useEnergyStore.getState()).toMatchObject({ earnings: 70, energy_total: 30 });
  expect(onDone).toHaveBeenCalledTimes(1);
  expect(showError).not.toHaveBeenCalled();
});

test("shows the server's error and the current balances after a rejection", async () => {
  user = { ...user, earnings: 20 };
  processRequest = () => REFUSAL;
  await convert(30);
  expect(showError.mock.calls).toEqual([['收益余额不足']]);
  expect(useEnergyStore.getState().earnings).toBe(20);
  expect(onDone).not.toHaveBeenCalled();
});

test('allows another attempt after the session has expired and the user has signed in again', async () => {
  processRequest = () => ({ status: 401 });
  await convert(30);
  signIn();
  processRequest = () => ({});
  await convert(30);
  expect(onDone).toHaveBeenCalledTimes(1);
});

const addCommission = () => {
  user = { ...user, earnings: user.earnings + 50 };
};
const freezeEarnings = () => {
  user = { ...user, earnings_status: 'withdraw_frozen' };
};
const withdraw = (amount = 30) =>
  run(() => applyForWithdrawal({ amount, contact_type: 'qq', contact_account: '12345' }));

test.each<[string, () => Promise<void>, () => void, boolean]>([
  [
    'a conversion at the same time as a commission',
    () => convert(30.254),
    () => [recordConversion(30.25), addCommission()],
    true,
  ],
  [
    'a conversion that is recorded late',
    () => convert(30),
    () => setTimeout(recordConversion, 2000, 30),
    true,
  ],
  ['a conversion that never arrived', () => convert(30), () => {}, false],
  ['a withdrawal', withdraw, freezeEarnings, true],
  ['a withdrawal that never arrived', withdraw, () => {}, false],
  [
    'a withdrawal while an earlier one is pending',
    () => {
      freezeEarnings();
      return withdraw(20);
    },
    () => {},
    false,
  ],
])('after a lost response, finds out the result of %s', async (_, request, apply, isDone) => {
  processRequest = () => {
    apply();
    return LOST;
  };
  await request();
  expect(onDone.mock.calls).toEqual(isDone ? [[true]] : []);
  expect(showError).toHaveBeenCalledTimes(isDone ? 0 : 1);
  const { earnings, earnings_status } = user;
  expect(useEnergyStore.getState()).toMatchObject({ earnings, earnings_status });
});

test('a retry does not count as a new conversion if the first attempt turns out to have succeeded', async () => {
  processRequest = () => {
    recordConversion(30);
    canReadLog = false;
    return LOST;
  };
  await convert(30);
  canReadLog = true;
  canReadUser = false;
  await convert(30);
  expect(onDone.mock.lastCall).toEqual([false]);
  expect(useEnergyStore.getState().earnings).toBe(70);
  processRequest = () => ({});
  await convert(30);
  expect(onDone.mock.lastCall).toEqual([true]);
});
