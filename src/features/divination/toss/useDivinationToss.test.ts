import { act, renderHook } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { useDivinationStore } from '../session/useDivinationStore';
import { useDivinationToss } from './useDivinationToss';

const mockWay: string[] = [];
jest.mock('expo-router', () => ({
  useFocusEffect: (onFocus: () => void) =>
    jest.requireActual<typeof import('react')>('react').useEffect(onFocus, []),
  useNavigation: () => ({ isFocused: () => true }),
  router: {
    dismissTo: (href: string) => mockWay.push(href),
    push: ({ pathname }: { pathname: string }) => mockWay.push(pathname),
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
  const goOn = () => act(async () => result.current.handleContinue());
  return { result, unmount, hold, goOn, stage };
}

beforeEach(() => {
  jest.useFakeTimers();
  mockWay.length = 0;
  useDivinationStore.getState().endSession();
});

test('six tosses that were refused come back with the page and are saved from there', async () => {
  startSession();
  let isDown = true;
  const requests = fakeServer(() => (isDown ? { success: false, error: '忙' } : {}));
  const first = await openPage();
  await first.hold(4.9);
  expect(first.stage.current.cancelHold).toHaveBeenCalled();
  expect(session()?.coinTossResults).toEqual([]);
  for (const _ of LINES) {
    await first.hold(5);
    expect(first.result.current).toMatchObject({ showResult: true, canHideResult: false });
    await first.goOn();
  }
  expect(first.result.current).toMatchObject({ showResult: true, canHideResult: true });
  expect(mockWay).toEqual([]);
  await first.unmount();

  isDown = false;
  const second = await openPage();
  expect(second.result.current.showResult).toBe(true);
  await act(async () => {
    second.result.current.handleContinue();
    second.result.current.handleContinue();
  });
  expect(requests.map(({ data }) => JSON.parse(data).primaryYaoValues)).toEqual([LINES, LINES]);
  expect(mockWay).toEqual(['/ask', '/interpretation']);
  expect(session()).toBeNull();
});

test('a toss that comes to nothing leaves the button ready', async () => {
  startSession();
  const { result, hold, stage } = await openPage();
  stage.current.completeHold = async () => useDivinationStore.getState().endSession();
  await hold(5);
  expect(result.current).toMatchObject({ isButtonDisabled: false, showResult: false });
});

test('without a question there is nothing to toss for', async () => {
  await openPage();
  expect(mockWay).toEqual(['/ask']);
});
