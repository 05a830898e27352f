import { act, renderHook } from '@testing-library/react-native';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { connectNotice } from '@/platform/notice';
import { fakeServer } from '@/platform/server/fakeServer';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { useCheckIn } from './useCheckIn';

let mockIsInFront = true;
jest.mock('@/ui/hooks/useFocusedForeground', () => ({ useFocusedForeground: () => mockIsInFront }));

const toast = jest.fn();
connectNotice({ error: toast, success: toast, info: toast, warning: toast });

/** The days of the check-ins on the fake server. */
let signedDates: string[];
let lostUrls: string[];

/** The date on the server, whose clock is three seconds behind the device's. */
const today = () => new Date(Date.now() - 3000 + 8 * 3_600_000).toISOString().slice(0, 10);

function answer(url = '') {
  const wasCheckedIn = signedDates.includes(today());
  if (url === '/check-in/checkIn' && !wasCheckedIn) signedDates.push(today());
  if (lostUrls.includes(url)) return { status: 400, error: '网络不佳' };
  const energy = 30 * signedDates.length;
  if (url === '/check-in/checkIn') {
    if (wasCheckedIn) return { success: false, error: '今天已经签到过了' };
    return { data: { balances: { energy, energy_pack: 0, energy_total: energy } } };
  }
  if (url === '/users/getMe') return { data: { user_id: 1, energy, energy_pack: 0 } };
  return {
    data: {
      checked_in_today: wasCheckedIn,
      can_check_in_today: !wasCheckedIn,
      consecutive_days: signedDates.length,
      total_energy_gained: energy,
      today_reward: 30,
      check_in_dates: signedDates.length > 0 ? signedDates : null,
    },
  };
}

async function openPage() {
  const requests = fakeServer(({ url }) => answer(url));
  const hook = await renderHook(useCheckIn);
  await settle();
  return { ...hook, requests };
}

const settle = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(async () => {
  jest.useFakeTimers({ now: Date.parse('2026-05-31T23:50:00+08:00') });
  mockIsInFront = true;
  signedDates = [];
  lostUrls = [];
  toast.mockClear();
  const user = { user_id: 1, energy: 0, energy_pack: 0, user_habit: createDefaultUserHabit() };
  await UserAuthService.applySession({ token: 't1', user });
});
afterEach(() => jest.useRealTimers());

test('two quick taps check in once, even if the new status cannot be loaded', async () => {
  const { result, requests } = await openPage();
  lostUrls = ['/check-in/getStatus'];
  const outcomes: string[] = [];
  await act(async () => {
    for (const checkIn of [result.current.handleCheckIn(), result.current.handleCheckIn()]) {
      checkIn.then(() => outcomes.push('done'));
    }
  });
  await settle(60_000);
  expect(outcomes).toEqual(['done', 'done']);
  expect(requests.filter(({ url }) => url === '/check-in/checkIn')).toHaveLength(1);
  expect(result.current.status).toMatchObject({ checked_in_today: true, consecutive_days: 1 });
  expect(useEnergyStore.getState().energy_total).toBe(30);
  expect(toast).not.toHaveBeenCalled();
});

test('a lost response counts as a success only if the status confirms the check-in', async () => {
  const { result } = await openPage();
  lostUrls = ['/check-in/checkIn'];
  await act(() => result.current.handleCheckIn());
  await settle();
  expect(result.current.status?.checked_in_today).toBe(true);
  expect(useEnergyStore.getState().energy_total).toBe(30);

  lostUrls = ['/check-in/checkIn', '/check-in/getStatus'];
  const onFailure = jest.fn();
  await act(async () => void result.current.handleCheckIn().catch(onFailure));
  await settle(60_000);
  expect(onFailure).toHaveBeenCalled();
});

test.each([
  ['', []],
  [", even if the status can't be reloaded", ['/check-in/getStatus']],
])('allows the next check-in from midnight in China%s', async (_, unreadableUrls) => {
  signedDates = ['2026-05-31'];
  const { result, requests } = await openPage();
  expect(result.current.status?.checked_in_today).toBe(true);
  lostUrls = unreadableUrls;
  await settle(11 * 60_000);
  expect(requests.at(-1)?.params).toEqual({ month: '2026-06' });
  const notCheckedIn = { checked_in_today: false, can_check_in_today: true };
  expect(result.current.status).toMatchObject(notCheckedIn);

  await act(async () => void result.current.handleCheckIn());
  await settle(60_000);
  expect(result.current.status?.checked_in_today).toBe(true);
});
