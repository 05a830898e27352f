import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { connectNotice, notice } from '@/platform/notice';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { apiUserEarningsConvertToEnergyPack } from './api';
import { readKnownBalances, runEarningsRequest } from './earningsRequests';
import { assertConvertible, convertBalances } from './earningsRules';

type Reply = ReturnType<Parameters<typeof fakeServer>[0]>;

const LOST = { status: 500 };
const user = (earnings: number) => ({
  user_id: 1,
  energy: 0,
  energy_pack: 100 - earnings,
  earnings,
  earnings_status: 'normal' as const,
});

const onDone = jest.fn();
const showError = jest.fn();
const convert = (amount: number) =>
  runEarningsRequest(() => {
    const balancesBefore = readKnownBalances();
    assertConvertible(amount, balancesBefore);
    return {
      send: () =>
        apiUserEarningsConvertToEnergyPack({ bodyParams: { amount } }, { silentError: true }),
      balancesBefore,
      balancesAfter: convertBalances(balancesBefore, amount),
      onDone,
    };
  });

/** The server's answers to the conversions and to the questions for the balances. */
const playServer = (conversions: Reply[], balances: Reply[]) => {
  const requests = fakeServer(
    ({ url }) => (url === '/users/getMe' ? balances : conversions).shift() ?? LOST,
  );
  return () => requests.filter(({ url }) => url !== '/users/getMe').length;
};

beforeEach(() => {
  jest.clearAllMocks();
  connectNotice({ ...notice, error: showError });
  useGlobalAuthStore.getState().setAuth({ token: 't', user: user(100) });
});

test("after the server's yes the balances are right, though they can't be read again", async () => {
  playServer([{}], []);
  await convert(30);
  expect(useEnergyStore.getState()).toMatchObject({ earnings: 70, energy_total: 30 });
  expect(onDone).toHaveBeenCalledTimes(1);
  expect(showError).not.toHaveBeenCalled();
});

test('a refusal is shown with the balances that it is about', async () => {
  playServer([{ success: false, error: '收益余额不足' }], [{ data: user(20) }]);
  await convert(30);
  expect(showError).toHaveBeenCalledWith('收益余额不足');
  expect(useEnergyStore.getState().earnings).toBe(20);
  expect(onDone).not.toHaveBeenCalled();
});

test('a conversion whose answer got lost is found out by the balances', async () => {
  playServer([LOST, LOST], [{ data: user(70) }, { data: user(70) }]);
  await convert(30);
  expect(onDone).toHaveBeenCalledTimes(1);
  expect(showError).not.toHaveBeenCalled();

  await convert(30);
  expect(onDone).toHaveBeenCalledTimes(1);
  expect(showError).toHaveBeenCalledTimes(1);
});

test('nothing is sent again until it is clear what became of the last request', async () => {
  const countSent = playServer([LOST], [LOST, LOST, { data: user(70) }]);
  await convert(30);
  await convert(30);
  expect(countSent()).toBe(1);
  expect(onDone).not.toHaveBeenCalled();

  await convert(30);
  expect(countSent()).toBe(1);
  expect(onDone).toHaveBeenCalledTimes(1);
});
