import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { claimInvitation } from './claimInvitation';

const GRANT = { log_id: 7, type: 'invite_claim', amount: 200 };
const CHECK_IN = { log_id: 8, type: 'daily_check_in', amount: 20 };
const LOST = { status: 504 };

test.each([
  ['a first claim', [], { energy_amount: 200, balances: { energy_total: 400 } }],
  ['a second claim', [GRANT], null],
])('after a lost response, finds out whether %s has succeeded', async (_, earlier, result) => {
  jest.useFakeTimers();
  const user = { user_id: 1, energy: 200, energy_pack: 0 };
  useGlobalAuthStore.getState().setAuth({ token: 't', user });
  let items = earlier;
  fakeServer(({ url }) => {
    if (url === '/energy/getLogs') return { data: { items } };
    if (url === '/users/getMe') return { data: { ...user, energy_pack: 200 } };
    items = [CHECK_IN, GRANT];
    return LOST;
  });
  const claimed = claimInvitation('123456').catch(() => null);
  await jest.advanceTimersByTimeAsync(40_000);
  if (result) expect(await claimed).toMatchObject(result);
  else expect(await claimed).toBeNull();
});
