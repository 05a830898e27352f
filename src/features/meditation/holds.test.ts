import { act } from '@testing-library/react-native';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { noteSignedInUser } from '@/platform/session/userScopedStores';
import { endHold, sendHold } from './holds';
import { useMeditationStore } from './useMeditationStore';

const state = () => useMeditationStore.getState();
const energy = () => useEnergyStore.getState().energy_total;

function signIn(userId: number): void {
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: userId, energy: 20 } });
  noteSignedInUser(userId);
}

/** Gives whether the hold was long enough. */
async function hold(seconds: number): Promise<boolean> {
  state().startMeditation();
  jest.setSystemTime(Date.now() + seconds * 1000);
  const isFull = endHold();
  await act(async () => {});
  return isFull;
}

beforeEach(() => {
  jest.useFakeTimers();
  state().reset();
  signIn(1);
});

test('a second too few earns nothing, the last one does', async () => {
  const requests = fakeServer(() => ({ data: { energy_gained: 15 } }));
  expect(await hold(179.9)).toBe(false);
  expect(requests).toEqual([]);
  expect(await hold(180)).toBe(true);
  expect(JSON.parse(requests[0]?.data)).toMatchObject({ durationSeconds: 180 });
  expect(state()).toMatchObject({ energyGained: 15, currentDuration: 180, unsentHold: null });
  expect(energy()).toBe(35);
});

test('a hold that was refused goes out again as the same one', async () => {
  let isDown = true;
  const requests = fakeServer(() =>
    isDown ? { success: false, error: '忙' } : { data: { energy_gained: 15 } },
  );
  await hold(200);
  expect(state()).toMatchObject({ hasFailed: true, isSending: false, energyGained: null });
  isDown = false;
  await act(() => Promise.all([sendHold(), sendHold()]));
  expect(requests).toHaveLength(2);
  expect(requests[1]?.data).toBe(requests[0]?.data);
  expect(state()).toMatchObject({ hasFailed: false, energyGained: 15 });
  expect(energy()).toBe(35);
});

test('a hold waits for the return of its owner, and for nobody else', async () => {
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
