import { act, renderHook } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { LoginGate } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { useDivinationStore } from '../session/useDivinationStore';
import { useDivinationToss } from './useDivinationToss';

const mockRoutes: string[] = [];
let mockIsFocused = true;
jest.mock('expo-router', () => ({
  useFocusEffect: (onFocus: () => void) =>
    jest.requireActual<typeof import('react')>('react').useEffect(onFocus, []),
  useNavigation: () => ({ isFocused: () => mockIsFocused }),
  router: {
    dismissTo: (href: string) => mockRoutes.push(href),
    push: ({ pathname }: { pathname: string }) => mockRoutes.push(pathname),
  },
}));

const LINES = [7, 7, 7, 8, 8, 8];
const session = () => useDivinationStore.getState().currentSession;
const startSession = () =>
  useDivinationStore.getState().startNewSession('d1', '我能升职吗', {
    hexagramReuse: {
      sourceDivinationId: 'd0',
      sourceAt: 0,
      clusterAttempt: 1,
      presetPrimaryYaoValues: LINES,
    },
  });

async function openPage() {
  const stage = {
    current: {
      isReady: () => true,
      beginHold: jest.fn(),
      cancelHold: jest.fn(),
      completeHold: async () => {},
    },
  };
  const { result, unmount } = await renderHook(() => useDivinationToss(stage));
  const hold = async (seconds: number) => {
    await act(async () => void result.current.handleButtonPress());
    await act(() => result.current.handleButtonPressOut(seconds));
  };
  const tapContinue = () => act(async () => result.current.handleContinue());
  return { result, unmount, hold, tapContinue, stage };
}

beforeEach(() => {
  jest.useFakeTimers();
  mockRoutes.length = 0;
  mockIsFocused = true;
  useDivinationStore.getState().endSession();
});

test('restores six unsaved tosses when the page opens again, and saves them', async () => {
  startSession();
  let isServerBusy = true;
  const requests = fakeServer(() => (isServerBusy ? { success: false, error: '忙' } : {}));
  const first = await openPage();
  await first.hold(4.9);
  expect(first.stage.current.cancelHold).toHaveBeenCalled();
  expect(session()?.coinTossResults).toEqual([]);
  for (const _ of LINES) {
    await first.hold(5);
    expect(first.result.current).toMatchObject({ showResult: true, canHideResult: false });
    await first.tapContinue();
  }
  expect(first.result.current).toMatchObject({ showResult: true, canHideResult: true });
  expect(mockRoutes).toEqual([]);
  await first.unmount();

  isServerBusy = false;
  const second = await openPage();
  expect(second.result.current.showResult).toBe(true);
  await act(async () => {
    second.result.current.handleContinue();
    second.result.current.handleContinue();
  });
  expect(requests.map(({ data }) => JSON.parse(data).primaryYaoValues)).toEqual([LINES, LINES]);
  expect(mockRoutes).toEqual(['/ask', '/interpretation']);
  expect(session()).toBeNull();
});

test.each([true, false])(
  'if the session expires during the save, opens the sign-in only while the page is focused: %s',
  async (isFocused) => {
    useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });
    const signIn = jest.spyOn(LoginGate, 'ensure').mockClear().mockReturnValue(false);
    startSession();
    fakeServer(() => {
      mockIsFocused = isFocused;
      useGlobalAuthStore.getState().setAuth(null);
      return {};
    });
    const { hold, tapContinue } = await openPage();
    for (const _ of LINES) {
      await hold(5);
      await tapContinue();
    }
    expect(signIn).toHaveBeenCalledTimes(isFocused ? 1 : 0);
    expect(session()?.coinTossResults).toHaveLength(6);
  },
);

test('asks a signed-out user to sign in instead of sending the tosses', async () => {
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });
  const signIn = jest.spyOn(LoginGate, 'ensure').mockClear().mockReturnValue(false);
  startSession();
  const requests = fakeServer(() => ({}));
  const { result, hold, tapContinue } = await openPage();
  await hold(5);
  await tapContinue();
  useGlobalAuthStore.getState().setAuth(null);
  for (const _ of LINES.slice(1)) {
    await hold(5);
    await tapContinue();
  }
  expect(signIn).toHaveBeenCalledTimes(1);
  expect(requests).toEqual([]);
  expect(result.current).toMatchObject({ showResult: true, canHideResult: true });
});

test('enables the button again if the divination ends during a toss', async () => {
  startSession();
  const { result, hold, stage } = await openPage();
  stage.current.completeHold = async () => useDivinationStore.getState().endSession();
  await hold(5);
  expect(result.current).toMatchObject({ isButtonDisabled: false, showResult: false });
});

test('returns to the question page if there is no divination', async () => {
  await openPage();
  expect(mockRoutes).toEqual(['/ask']);
});
