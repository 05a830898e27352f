import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { YaoValue } from '@/shared/divination/vocabulary';
import { calculateYaoValue, coinsForYaoValue, simulateCoinToss } from './coins';
import { useDivinationStore } from './useDivinationStore';

const store = useDivinationStore.getState();
const readSession = () => useDivinationStore.getState().currentSession;
const readLines = () => readSession()?.coinTossResults.map(({ yaoValue }) => yaoValue);
/** `null` signs out. */
const signIn = (userId: number | null) => {
  const user = { user_id: userId } as never;
  useGlobalAuthStore.getState().setAuth(userId === null ? null : { token: 'token', user });
};
const reuse = (presetPrimaryYaoValues?: (YaoValue | null)[]) => ({
  hexagramReuse: {
    sourceDivinationId: 1,
    sourceAt: 0,
    clusterAttempt: 1,
    presetPrimaryYaoValues,
  },
});

beforeEach(() => {
  jest.useFakeTimers();
  store.endSession();
});

test('converts coins to a line and back', () => {
  const { YIN, YANG } = { YIN: 'YIN', YANG: 'YANG' } as const;
  expect(calculateYaoValue([YIN, YANG, YANG])).toBe(7);
  expect(calculateYaoValue([YIN, YIN, YANG])).toBe(8);
  expect([6, 7, 8, 9].map((value) => calculateYaoValue(coinsForYaoValue(value)))).toEqual([
    6, 7, 8, 9,
  ]);
  expect([6, 7, 8, 9]).toContain(calculateYaoValue(simulateCoinToss()));
});

test('builds a hexagram from six tosses, starting at the bottom, and rejects a seventh', () => {
  expect(store.performCoinToss).toThrow('没有活跃的占卜会话');
  store.startNewSession('d1', '我能升职吗', reuse([9, 7, 8, 6, 9, 7]));
  for (let toss = 0; toss < 6; toss += 1) store.performCoinToss();
  expect(store.performCoinToss).toThrow('已完成所有投掷');
  expect(readSession()?.yaoValues).toBeUndefined();
  jest.advanceTimersByTime(500);
  expect(readSession()?.yaoValues).toEqual([9, 7, 8, 6, 9, 7]);
});

test('repeats the lines of an earlier divination and tosses the missing ones at random', () => {
  jest.spyOn(Math, 'random').mockReturnValue(0.9);
  store.startNewSession('d1', '我能升职吗', reuse([8, null, 7]));
  for (let toss = 0; toss < 4; toss += 1) store.performCoinToss();
  expect(readLines()).toEqual([8, 6, 7, 6]);
  store.startNewSession('d1', '我能升职吗', reuse(undefined));
  store.performCoinToss();
  expect(readLines()).toEqual([6]);

  const unknownLine: number = 5;
  store.startNewSession('d2', '我能升职吗', reuse([unknownLine]));
  expect(store.performCoinToss).toThrow('错误的爻值: 5');
  expect(readLines()).toEqual([]);
});

test("keeps a guest's divination after the sign-in and ends it for another user", () => {
  signIn(1);
  signIn(null);
  store.startNewSession('d1', '我能升职吗');
  for (const userId of [2, null, 2]) signIn(userId);
  expect(readSession()).not.toBeNull();
  signIn(null);
  signIn(3);
  expect(readSession()).toBeNull();
});
