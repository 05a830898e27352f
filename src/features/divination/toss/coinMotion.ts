import {
  cancelAnimation,
  Easing,
  makeMutable,
  type SharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { sleep } from '@/shared/util/timing';
import { divinationConfig } from '../session/divinationConfig';
import { awaitTiming } from './awaitTiming';

const HOLD_FLIP_BASE_MS = 640;
const HOLD_FLIP_RANDOM_MS = 220;
const HOLD_FLOAT_OFFSET = 5;
const HOLD_FLOAT_MS = 420;
const THROW_SPREAD = 8;
const THROW_STAGGER_MS = 48;
const MIN_FALL_MS = 200;

/** A coin's rotation about the vertical axis and its offset from its place on the table. */
export type CoinMotion = Record<'flipY' | 'translateY' | 'translateX', SharedValue<number>>;

export const createCoinMotion = (): CoinMotion => ({
  flipY: makeMutable(0),
  translateY: makeMutable(0),
  translateX: makeMutable(0),
});

export function resetCoin({ flipY, translateY, translateX }: CoinMotion): void {
  for (const value of [flipY, translateY, translateX]) {
    cancelAnimation(value);
    value.value = 0;
  }
}

/** Flips and bobs the coin until it is thrown or reset. */
export function shakeCoin(coin: CoinMotion): void {
  resetCoin(coin);
  const duration = HOLD_FLIP_BASE_MS + Math.floor(Math.random() * HOLD_FLIP_RANDOM_MS);
  const start = Math.random() > 0.5 ? 0 : 180;
  coin.flipY.value = start;
  coin.flipY.value = withRepeat(withTiming(start + 360, { duration }), -1, true);
  coin.translateY.value = withDelay(
    Math.floor(Math.random() * 100),
    withRepeat(
      withSequence(
        withTiming(-HOLD_FLOAT_OFFSET, { duration: HOLD_FLOAT_MS }),
        withTiming(HOLD_FLOAT_OFFSET, { duration: HOLD_FLOAT_MS }),
      ),
      -1,
      true,
    ),
  );
}

/** Returns the next angle at which the coin shows its pattern. */
export function snapFlipToPatternFace(angle: number): number {
  const remainder = ((angle % 360) + 360) % 360;
  return remainder === 0 ? angle : angle + 360 - remainder;
}

/** Throws the coin. Each coin starts later and rises higher than the coin to its left. */
export async function throwCoin(coin: CoinMotion, index: number): Promise<void> {
  const { throwDurationMs, throwArcHeight } = divinationConfig.toss;
  const { flipY, translateY, translateX } = coin;
  const halfTurns = 2 + Math.floor(Math.random() * 3);
  for (const value of [flipY, translateY, translateX]) cancelAnimation(value);
  translateY.value = 0;
  translateX.value = 0;
  await sleep(index * THROW_STAGGER_MS);

  const riseMs = Math.round(throwDurationMs * 0.42);
  const fallMs = Math.max(throwDurationMs - riseMs, MIN_FALL_MS);
  const topAngle = flipY.value + halfTurns * 180;
  await Promise.all([
    awaitTiming(translateY, -(throwArcHeight + 3 * index), riseMs, Easing.out(Easing.cubic)),
    awaitTiming(translateX, (index - 1) * THROW_SPREAD, riseMs, Easing.out(Easing.quad)),
    awaitTiming(flipY, topAngle, riseMs, Easing.linear),
  ]);
  await Promise.all([
    awaitTiming(translateY, 0, fallMs, Easing.in(Easing.cubic)),
    awaitTiming(translateX, 0, fallMs, Easing.out(Easing.quad)),
    awaitTiming(flipY, snapFlipToPatternFace(topAngle), fallMs, Easing.linear),
  ]);
  flipY.value = 0;
}
