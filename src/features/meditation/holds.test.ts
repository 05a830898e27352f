import { act } from '@testing-library/react-native';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { handleSignedInUser } from '@/platform/session/userScopedStores';
import { endHold, sendHold } from './holds';
import { useMeditationStore } from './useMeditationStore';

const state = () => useMeditationStore.getState();
const energy = () => useEnergyStore.getState().energy_total;

function signIn(userId: number): void {
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: userId, energy: 20 } });
  handleSignedInUser(userId);
}

/** Returns whether the hold was long enough. */
async function hold(seconds: number): Promise<boolean> {
  state().startMeditation();
  jest.setSystemTime(Date.now() + seconds * 1000);
  const isLongEnough = endHold();
  await act(async () => {});
  return isLongEnough;
}

beforeEach(() => {
  jest.useFakeTimers();
  state().reset();
  signIn(1);
});

test('earns energy for a hold of 180 seconds, but not for a shorter one', async () => {
  const requests = fakeServer(() => ({ data: { energy_gained: 15, items: [] } }));
  expect(await hold(179.9)).toBe(false);
  expect(requests).toEqual([]);
  expect(await hold(180)).toBe(true);
  expect(JSON.parse(requests.at(-1)?.data)).toEqual({ durationSeconds: 180 });
  expect(state()).toMatchObject({ energyGained: 15, currentDuration: 180, unsentHold: null });
  expect(energy()).toBe(35);
});

test('resends a rejected hold only once and with the same data', async () => {
  let isServerBusy = true;
  const requests = fakeServer(({ url }) =>
    isServerBusy && url?.endsWith('complete')
      ? { success: false, error: '忙' }
      : { data: { energy_gained: 15, items: [] } },
  );
  await hold(200);
  expect(state()).toMatchObject({ hasFailed: true, isSending: false, energyGained: null });
  isServerBusy = false;
  await act(() => Promise.all([sendHold(), sendHold()]));
  const [first, ...others] = requests.filter(({ url }) => url?.endsWith('complete'));
  expect(others.map(({ data }) => data)).toEqual([first?.data]);
  expect(state()).toMatchObject({ hasFailed: false, energyGained: 15 });
  expect(energy()).toBe(35);
});

test('finds a hold in the history after a lost response instead of sending it again', async () => {
  const items = [{ meditation_id: '1', duration_seconds: 200, energy_gained: 10 }];
  const requests = fakeServer(({ url }) => {
    if (!url?.endsWith('complete')) return { data: { items } };
    items.unshift({ meditation_id: '2', duration_seconds: 200, energy_gained: 15 });
    return { status: 504 };
  });
  await hold(200);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(state()).toMatchObject({ hasFailed: false, energyGained: 15, unsentHold: null });
  expect(requests.filter(({ url }) => url?.endsWith('complete'))).toHaveLength(1);
});

test('keeps an unsent hold after sign-out for the same user only', async () => {
  const requests = fakeServer(() => ({ data: { energy_gained: 15 } }));
  state().startMeditation();
  jest.setSystemTime(Date.now() + 180_000);
  useGlobalAuthStore.getState().setAuth(null);
  endHold();
  expect(requests).toEqual([]);
  signIn(1);
  expect(state()).toMatchObject({ hasFailed: true, unsentHold: { durationSeconds: 180 } });
  signIn(2);
  expect(state()).toMatchObject({ hasFailed: false, unsentHold: null });
});
